/*
 * Records the placement of an object and its descendants, parents first.
 */
#include "game/config/modes/ToolMapTable.hpp"

#include "engine/core/SceneObject.hpp"

static void Capture(const SceneObject& at, std::vector<ToolMapItemData>& items) {
    items.push_back({at.Position(), at.World().Degrees(), at.LocalScale()});
    // An inactive child is skipped with everything below it; the root is not tested.
    for (const SceneObject* child : at.Children())
        if (child->IsActiveSelf()) Capture(*child, items);
}

void ToolMapTable::SaveData(const SceneObject& go) {
    items.clear();
    Capture(go, items);
}
