#pragma once
#include "engine/core/Type.hpp"
#include "game/config/shop/MonthlyPackType.hpp"

class MonthlyPackData;

// A monthly card that the player has bought.
class MonthlyPackUserData {
public:
    KEYED("00", MonthlyPackType, monthlyType);
    KEYED("01", int64_t, timeStart);
    KEYED("02", int64_t, timeReward);  // the end of the day on which it last paid

    MonthlyPackData& LocalData() const;
    int GetDay() const;  // since it was bought, from 0
    bool IsEndTime() const;
    bool CanClaim() const;
    void Claim();  // the caller grants the reward
    void CheatNextDay();
};
