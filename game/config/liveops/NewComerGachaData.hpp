#pragma once
#include "game/items/BaseItem.hpp"

// A milestone: the reward for reaching a number of points, draws or quests.
struct NewComerGachaData {
    FIELD(int, point);
    FIELD(std::shared_ptr<BaseItem>, reward);
};
