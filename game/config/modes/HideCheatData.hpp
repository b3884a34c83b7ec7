#pragma once
#include "game/config/ListItemRewardRate.hpp"

// What the hidden chest of a stage may hold.
class HideCheatData {
public:
    FIELD(std::vector<ItemRewardRate>, itemDrops);

    std::shared_ptr<BaseItem> GetRandom() const;

    void ParseData(const CSVRow& row);  // three items: "Rate Drop item 0", "reward_0_id", "reward_0_quantity" ...
};
