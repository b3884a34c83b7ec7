/*
 * Flattens the tree below a root by recursion; the search by name then walks that list.
 */
#include "game/devtools/GameEditorUtility.hpp"

#include <algorithm>

std::vector<SceneObject*> GameEditorUtility::GetAllTransform(SceneObject& root) {
    std::vector<SceneObject*> all = {&root};
    for (SceneObject* child : root.Children()) std::ranges::copy(GetAllTransform(*child), std::back_inserter(all));
    return all;
}

SceneObject* GameEditorUtility::FindChild(SceneObject& root, const std::vector<std::string>& names) {
    // The tree's order decides, not that of the names: a match nearer the front wins even if its
    // name is listed last.
    for (SceneObject* object : GetAllTransform(root))
        if (std::ranges::find(names, object->name) != names.end()) return object;
    return nullptr;
}
