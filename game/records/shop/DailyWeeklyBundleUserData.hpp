#pragma once
#include "engine/core/Type.hpp"

// How often the player has bought each daily bundle today, and each weekly bundle this week.
class DailyWeeklyBundleUserData {
public:
    KEYED("00", std::vector<int>, numberClaimDailyBundles);
    KEYED("01", std::vector<int>, numberClaimWeeklyBundles);
    KEYED("02", int64_t, timeClaimDailyFree);  // time when the daily counts reset
    KEYED("03", int64_t, timeClaimWeeklyFree);

    bool CanBuyBundle(int index, bool isDaily);
    void BuyBundle(int index, bool isDaily);
    bool CanBuyDailyBundle(int index) { return CanBuyBundle(index, true); }
    bool CanBuyWeeklyBundle(int index) { return CanBuyBundle(index, false); }
    void BuyDailyBundle(int index) { BuyBundle(index, true); }
    void BuyWeeklyBundle(int index) { BuyBundle(index, false); }
    void RefreshData();
};
