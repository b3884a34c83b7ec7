// Searches the scene tree for developer tools. The results are only valid during the current call.
#pragma once
#include "engine/core/SceneObject.hpp"

class GameEditorUtility {
public:
    static std::vector<SceneObject*> GetAllTransform(SceneObject& root);  // root first, then its children, depth first
    // The first object with one of the names, in the order of GetAllTransform; null if there is none.
    static SceneObject* FindChild(SceneObject& root, const std::vector<std::string>& names);
};
