// Choice of a weapon from the first equipment set, by its index in the set.
#pragma once
#include "engine/core/Action.hpp"

struct PopupItemSelectData {
    int indexSelect = -1;   // the previous choice
    Action<int> onClick{};  // argument: the chosen index
};
