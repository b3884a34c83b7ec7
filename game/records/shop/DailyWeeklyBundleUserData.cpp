/*
 * Limits how often the daily and weekly bundles can be bought. BuyBundle raises a counter at the
 * bundle's row index, CanBuyBundle compares that counter with the limit of the row, and
 * RefreshData sets the counters back to 0 when a new day or week begins. Changes are saved through
 * the shop record.
 */
#include "game/records/shop/DailyWeeklyBundleUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

static void SaveBundles() { PlayerSave().ShopRoamingData().SaveData(false, false); }

bool DailyWeeklyBundleUserData::CanBuyBundle(int index, bool isDaily) {
    const ShopTable& shop = BaseData::Instance().ShopData();
    const Offers<EventRateUpData>& rows = isDaily ? shop.dailyBundles : shop.weeklyBundles;
    std::vector<int>& counts = isDaily ? numberClaimDailyBundles : numberClaimWeeklyBundles;
    if (counts.size() < rows.size()) counts.assign(rows.size(), 0);  // the shop may have new rows
    auto row = ShopTable::Find(rows, index);
    // An index without a row ends here, before the counter is read.
    return row && (row->limitType == LimitType::None || counts[size_t(index)] < row->limit);
}

void DailyWeeklyBundleUserData::BuyBundle(int index, bool isDaily) {
    // CanBuyBundle also sizes the counters, so it must run before the increment below.
    if (!CanBuyBundle(index, isDaily)) return;
    (isDaily ? numberClaimDailyBundles : numberClaimWeeklyBundles)[size_t(index)]++;
    SaveBundles();
}

void DailyWeeklyBundleUserData::RefreshData() {
    auto reset = [](std::vector<int>& counts) {
        std::ranges::fill(counts, 0);
        SaveBundles();
    };
    if (ResetTime::BeginDay(timeClaimDailyFree)) reset(numberClaimDailyBundles);
    if (ResetTime::BeginWeek(timeClaimWeeklyFree)) reset(numberClaimWeeklyBundles);
}
