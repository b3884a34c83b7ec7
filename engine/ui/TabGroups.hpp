// Tabs in groups, such as a column in which the chosen group shows its tabs. The code that fills the groups also marks the
// chosen buttons. The pad's shoulder buttons move to the next tab, as with Tabs.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(TabGroups, Component) {
    Button* Turn(int by);    // presses the next button in that direction that is not chosen yet; null if there is none
    Button* Chosen() const;  // the chosen tab, or its group if that has none; null if nothing is chosen
    Refs<Button> All() const { return Object().GetAllInChildren<Button>(SceneObject::ActiveOnly); }
};
