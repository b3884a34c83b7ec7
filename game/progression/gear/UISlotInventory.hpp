// Label that counts the used places of the equipment inventory: "14/60".
#pragma once
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UISlotInventory, Component) {
    PART(Label, text);

    void Refresh();
};
