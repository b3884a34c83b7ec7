/*
 * Reads a timed offer from its row, and lets remote configuration replace its unlock requirement
 * and duration.
 */
#include "game/config/shop/FlashSaleData.hpp"

#include "game/core/platform/GameRemoteConfig.hpp"

void FlashSaleData::RefreshData() {
    auto own = std::make_shared<::MapUnlockRequirement>(mapUnlockRequirement);
    auto opens = GameRemoteConfig::Instance().GetValue("home_bundle_ul_" + titleKey, own);
    if (!opens) return;  // null: keep the previous configuration
    // All zeros mean that no requirement is set remotely, so the one in force stays.
    if (opens->unlockMapId + opens->unlockStage + int(opens->unlockMapType) != 0) mapUnlockRequireRemote = *opens;
    if (opens->Time >= 1) time = opens->Time;
}

void FlashSaleData::ParseData(const CSVRow& row) {
    IShop::ParseData(row);
    profit = ParseDataToInt(row, "profit");
    time = int64_t(ParseDataToFloat(row, "time"));
    mapUnlockRequirement.ParseData(row);
}
