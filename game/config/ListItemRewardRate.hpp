// Random rewards: one of several items, or nothing.
#pragma once
#include "game/items/BaseItem.hpp"

struct ItemRewardRate {
    FIELD(float, rate);  // weight of this item in the draw
    FIELD(std::shared_ptr<BaseItem>, reward);
};

// A list from which one reward is drawn.
class ListItemRewardRate {
public:
    FIELD(std::vector<ItemRewardRate>, itemRates);

    std::shared_ptr<BaseItem> GetReward() const;  // draws a reward; null if the draw gives nothing

    void ParseData(const CSVRow& row);  // adds one more reward, from the columns "reward_rate", "reward_rate_id" ...
};
