#pragma once
#include "game/config/ListItemRewardRate.hpp"

// The possible contents of a stage's hidden chest.
class HideCheatData {
public:
    FIELD(std::vector<ItemRewardRate>, itemDrops);

    std::shared_ptr<BaseItem> GetRandom() const;

    void ParseData(const CSVRow& row);  // reads three items: "Rate Drop item 0", "reward_0_id", "reward_0_quantity" ...
};
