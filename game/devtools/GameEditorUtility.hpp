// Searches of the scene tree for tools. The results are valid for the current call only.
#pragma once
#include "engine/core/SceneObject.hpp"

class GameEditorUtility {
public:
    static std::vector<SceneObject*> GetAllTransform(SceneObject& root);  // the root first, then depth first
    // The first object in that order with one of the names, or null.
    static SceneObject* FindChild(SceneObject& root, const std::vector<std::string>& names);
};
