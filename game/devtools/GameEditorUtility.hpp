// Searches the scene tree for developer tools. The results are only valid during the current call.
#pragma once
#include "engine/core/SceneObject.hpp"

class GameEditorUtility {
public:
    static std::vector<SceneObject*> GetAllTransform(SceneObject& root);  // root first, then its children, depth first
    // The first object in that order with one of the names, or null.
    static SceneObject* FindChild(SceneObject& root, const std::vector<std::string>& names);
};
