/*
 * Collects weighted rewards row by row and draws one of them at random.
 */
#include "game/config/ListItemRewardRate.hpp"

#include "game/core/MathUtility.hpp"

std::shared_ptr<BaseItem> ListItemRewardRate::GetReward() const {
    if (itemRates.empty()) return nullptr;
    const auto& reward = itemRates[size_t(MathUtility::GetRandomPoint(itemRates, &ItemRewardRate::rate))].reward;
    // An entry without an item, or with no positive quantity, is a blank: drawing it gives
    // nothing.
    return reward && reward->quantity > 0 ? reward : nullptr;
}

void ListItemRewardRate::ParseData(const CSVRow& row) {
    if (float rate = ParseDataToFloat(row, "reward_rate"); rate > 0)
        itemRates.push_back({rate, std::make_shared<BaseItem>(row, "reward_rate_")});
}
