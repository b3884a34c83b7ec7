#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

struct RewardItemData {
    FIELD(int, id);
    FIELD(std::shared_ptr<BaseItem>, item);
};

class RewardsTable {
public:
    FIELD(std::vector<RewardItemData>, items);  // rewards and prices that other sheets name by id
    FIELD(BaseItems, premiumRewardNotSale);
    FIELD(std::shared_ptr<BaseItem>, discordReward);  // for joining the community

    std::shared_ptr<BaseItem> GetItem(int id) const;
    BaseItems GetPremiumVersionReward() const;  // nothing outside the premium edition

    void ParseSubData(const CSVRows& rows);
    void ParsePremiumData(const CSVRows& rows);
    void ParseDiscordData(const CSVRows& rows);  // one line
};
