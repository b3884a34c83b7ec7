#pragma once
#include "game/items/BaseItem.hpp"

struct ItemRewardRate {
    FIELD(float, rate);  // weight
    FIELD(std::shared_ptr<BaseItem>, reward);
};

// One of several rewards, or nothing.
class ListItemRewardRate {
public:
    FIELD(std::vector<ItemRewardRate>, itemRates);

    std::shared_ptr<BaseItem> GetReward() const;  // a row without quantity is the chance of getting nothing

    void ParseData(const CSVRow& row);  // adds the reward of one more row: "reward_rate", "reward_rate_id" ...
};
