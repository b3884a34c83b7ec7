// Payload of PopupItemSelect, in which the player chooses a weapon of the first equipment set by its index there.
#pragma once
#include "engine/core/Action.hpp"

struct PopupItemSelectData {
    int indexSelect = -1;   // the previous choice
    Action<int> onClick{};  // argument: the chosen index
};
