#pragma once
#include "engine/core/Type.hpp"
#include "game/config/shop/MonthlyPackType.hpp"

class MonthlyPackData;

// A monthly card owned by the player.
class MonthlyPackUserData {
public:
    KEYED("00", MonthlyPackType, monthlyType);
    KEYED("01", int64_t, timeStart);
    KEYED("02", int64_t, timeReward);  // end of the day on which the last reward was claimed

    MonthlyPackData& LocalData() const;
    int GetDay() const;          // days since the purchase, from 0
    int64_t TimeRemain() const;  // seconds until the card ends, at the time of day when it was bought
    bool IsEndTime() const { return TimeRemain() <= 0; }
    bool CanClaim() const;
    void Claim();  // counts the reward as claimed; the caller grants it
    void CheatNextDay();
};
