// A weapon of the first set of equipment, by its place in the set.
#pragma once
#include "engine/core/Action.hpp"

struct PopupItemSelectData {
    int indexSelect = -1;   // chosen before
    Action<int> onClick{};  // the choice
};
