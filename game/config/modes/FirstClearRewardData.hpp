#pragma once
#include "game/items/BaseItem.hpp"

// A chest that opens when the player has earned enough stars in a chapter.
struct FirstClearRewardData {
    FIELD(int, numberStar);
    FIELD(std::shared_ptr<BaseItem>, itemReward);
};
