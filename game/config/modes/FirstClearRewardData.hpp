#pragma once
#include "game/items/BaseItem.hpp"

// A chest that opens at a number of stars in a chapter.
struct FirstClearRewardData {
    FIELD(int, numberStar);
    FIELD(std::shared_ptr<BaseItem>, itemReward);
};
