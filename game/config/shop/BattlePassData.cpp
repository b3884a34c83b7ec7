/*
 * Builds battle passes from sheet rows, with one lookup for a level of a pass and one for a
 * milestone of a level.
 */
#include "game/config/shop/BattlePassData.hpp"

#include "game/core/GetOrCreate.hpp"

BattlePassLevelData& BattlePassData::GetOrCreateLevel(int level) {
    return GetOrCreate(levels, &BattlePassLevelData::Level, level);
}
BattlePassItemData& BattlePassLevelData::GetOrCreatePoint(int point) {
    return GetOrCreate(items, &BattlePassItemData::Point, point);
}

// Appends without clearing; a reward with a quantity below 1 is dropped.
void BattlePassItemData::ParseData(const CSVRow& row) {
    for (auto [prefix, rewards] : {std::pair("free_", &ItemRewardFrees), std::pair("paid_", &ItemRewardPaids)})
        if (auto reward = ::ParseData(row, prefix); reward->quantity >= 1) rewards->push_back(std::move(reward));
}
