/*
 * Loads three kinds of rewards from their sheets and hands them out: items by id, the gift of the
 * premium edition and the community reward. Items are shared pointers, so callers get the table's
 * own objects and a change to one shows everywhere.
 */
#include "game/config/RewardsTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GameSetup.hpp"

SHEETS(RewardsTable, ParseSubData, "Items");
SHEETS(RewardsTable, ParsePremiumData, "Premium");
SHEETS(RewardsTable, ParseDiscordData, "Discord");

std::shared_ptr<BaseItem> RewardsTable::GetItem(int id) const {
    // If an id occurs twice, the first row wins.
    for (const RewardItemData& row : items)
        if (row.id == id) return row.item;
    return nullptr;
}
BaseItems RewardsTable::GetPremiumVersionReward() const { return GameSetup::IsPremium() ? premiumRewardNotSale : BaseItems(); }

void RewardsTable::ParseSubData(const CSVRows& rows) {
    items.clear();
    for (const CSVRow& row : rows)
        items.push_back({ParseDataToInt(row, "reward_id"), std::make_shared<BaseItem>(row, std::string())});
}
void RewardsTable::ParsePremiumData(const CSVRows& rows) {
    premiumRewardNotSale.clear();
    for (const CSVRow& row : rows) premiumRewardNotSale.push_back(std::make_shared<BaseItem>(row, std::string()));
}
void RewardsTable::ParseDiscordData(const CSVRows& rows) {
    // An empty sheet makes `at` throw; rows after the first are ignored.
    discordReward = std::make_shared<BaseItem>(rows.at(0), std::string());
}

CONTENT_CHECK([] {
    const RewardsTable& table = BaseData::Instance().RewardsData();
    // This is a copy, so the other rewards can be added for the check without changing the premium
    // gift.
    BaseItems rewards = table.premiumRewardNotSale;
    rewards.push_back(table.discordReward);
    for (const RewardItemData& row : table.items) rewards.push_back(row.item);
    for (const auto& reward : rewards)
        if (reward->quantity <= 0) Log::Error("Data/RewardsData: {} without a quantity", reward->GetLog());
});
