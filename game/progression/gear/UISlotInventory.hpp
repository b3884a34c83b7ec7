// Label that shows how many slots of the equipment inventory are used: "14/60".
#pragma once
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UISlotInventory, Component) {
    PART(Label, text);

    void Refresh();
};
