#pragma once
#include "game/items/BaseItem.hpp"

// A chest that the stars of a chapter open.
struct FirstClearRewardData {
    FIELD(int, numberStar);
    FIELD(std::shared_ptr<BaseItem>, itemReward);
};
