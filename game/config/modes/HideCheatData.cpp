/*
 * Rolls one weighted item out of a stage's drops.
 */
#include "game/config/modes/HideCheatData.hpp"

#include <fmt/format.h>

#include "game/core/MathUtility.hpp"

std::shared_ptr<BaseItem> HideCheatData::GetRandom() const {
    // The empty check comes first because the rolled index goes straight into the list.
    return itemDrops.empty() ? nullptr : itemDrops[size_t(MathUtility::GetRandomPoint(itemDrops, &ItemRewardRate::rate))].reward;
}

void HideCheatData::ParseData(const CSVRow& row) {
    // Dropping the old entries first keeps a second parse from doubling them.
    itemDrops.clear();
    for (int i = 0; i < 3; i++)
        itemDrops.push_back({float(ParseDataToInt(row, fmt::format("Rate Drop item {}", i))),
                             std::make_shared<BaseItem>(row, fmt::format("reward_{}_", i))});
}
