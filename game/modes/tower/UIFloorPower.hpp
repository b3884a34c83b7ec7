// The power of a floor's enemies beside that of the player, which is red while it is lower.
#pragma once
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UIFloorPower, Component) {
    CHILD(Label, textFloorPower);
    CHILD(Label, textPlayerPower);

    void SetData(int floor);
};
