// Tabs in groups, as in a column where the chosen group shows those below it. Who fills the groups marks what is chosen; the
// shoulder buttons turn them like Tabs.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(TabGroups, Component) {
    Button* Turn(int by);  // presses the next one in that direction that is not chosen yet; null: there is none
    Refs<Button> All() const { return Object().GetAllInChildren<Button>(SceneObject::ActiveOnly); }
};
