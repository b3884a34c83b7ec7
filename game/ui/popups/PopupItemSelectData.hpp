// Payload of PopupItemSelect, in which the player chooses one of the weapons of equipment set 1. An index is the weapon's place
// among them.
#pragma once
#include "engine/core/Action.hpp"

struct PopupItemSelectData {
    int indexSelect = -1;   // the previous choice
    Action<int> onClick{};  // argument: the chosen index
};
