#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// The player's account level, which counts from 0.
class AccountRoamingData : public RoamingData<AccountRoamingData> {
public:
    KEYED("00", int, level);          // set it with SetLevel
    KEYED("02", int, exp);            // experience towards the next level
    KEYED("03", int64_t, lastPower);  // power of the two heroes chosen for battle, when last calculated

    void SetLevel(int value);
    void AddExp(int value);       // adds experience, which may raise several levels
    int GetExpNextLevel() const;  // experience from this level to the next; the highest level has such a value, too
    bool IsLevelMax() const;
    float GetLevelPercel() const;  // fill of the experience bar, from 0 to 1
    void Repair() override;
};
