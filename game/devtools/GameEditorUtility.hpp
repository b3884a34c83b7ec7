// Searches the scene tree for developer tools. Do not store the results, since objects can be destroyed.
#pragma once
#include "engine/core/SceneObject.hpp"

class GameEditorUtility {
public:
    static std::vector<SceneObject*> GetAllTransform(SceneObject& root);  // root first, then its children, depth first
    // The first object with one of the names, in the order of GetAllTransform; null if there is none.
    static SceneObject* FindChild(SceneObject& root, const std::vector<std::string>& names);
};
