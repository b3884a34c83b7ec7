#include "game/records/shop/DailyWeeklyBundleUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

static void SaveBundles() { BaseRoamingData::Instance()->ShopRoamingData().SaveData(false, false); }

bool DailyWeeklyBundleUserData::CanBuyBundle(int index, bool isDaily) {
    const ShopTable& shop = BaseData::Instance().ShopData();
    const Offers<EventRateUpData>& rows = isDaily ? shop.dailyBundles : shop.weeklyBundles;
    std::vector<int>& counts = isDaily ? numberClaimDailyBundles : numberClaimWeeklyBundles;
    if (counts.size() < rows.size()) counts.assign(rows.size(), 0);  // the shop has grown
    auto row = ShopTable::Find(rows, index);
    return row && (row->limitType == LimitType::None || counts[size_t(index)] < row->limit);
}

void DailyWeeklyBundleUserData::BuyBundle(int index, bool isDaily) {
    if (!CanBuyBundle(index, isDaily)) return;
    (isDaily ? numberClaimDailyBundles : numberClaimWeeklyBundles)[size_t(index)]++;
    SaveBundles();
}

void DailyWeeklyBundleUserData::RefreshData() {
    const TimeManager& time = GameSetup::Time();
    auto refresh = [&](std::vector<int>& counts, int64_t& timeReset, int64_t end) {
        if (!time.IsSyncedTime() || timeReset >= time.NowInSeconds()) return;
        std::ranges::fill(counts, 0);
        timeReset = end;
        SaveBundles();
    };
    refresh(numberClaimDailyBundles, timeClaimDailyFree, time.EndTimeOfDaySeconds());
    refresh(numberClaimWeeklyBundles, timeClaimWeeklyFree, time.GetEndTimeOfWeekSeconds());
}
