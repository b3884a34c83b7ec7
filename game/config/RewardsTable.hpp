// Rewards and prices that belong to no other table.
#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

struct RewardItemData {
    FIELD(int, id);
    FIELD(std::shared_ptr<BaseItem>, item);
};

class RewardsTable {
public:
    FIELD(std::vector<RewardItemData>, items);        // other sheets refer to these by id
    FIELD(BaseItems, premiumRewardNotSale);           // gift for players of the premium edition
    FIELD(std::shared_ptr<BaseItem>, discordReward);  // reward for joining the community

    std::shared_ptr<BaseItem> GetItem(int id) const;
    BaseItems GetPremiumVersionReward() const;  // empty outside the premium edition

    void ParseSubData(const CSVRows& rows);
    void ParsePremiumData(const CSVRows& rows);
    void ParseDiscordData(const CSVRows& rows);  // reads a single row
};
