// How full the equipment inventory is: "14/60".
#pragma once
#include "engine/ui/Label.hpp"

COMPONENT_BASE(UISlotInventory, Component) {
    PART(Label, text);

    void Refresh();
};
