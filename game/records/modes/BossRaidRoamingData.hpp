#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// A slot that holds a summoned boss.
struct BossRaidUserData {
    KEYED("00", int, id);
    KEYED("01", UnitType, unitType, UnitType::None);  // the summoned boss; read it with GetUnitType
    KEYED("02", int64_t, timeEnd);                    // time when the boss leaves

    void Summon(UnitType boss);
    void DisCard();
    UnitType GetUnitType();  // None once the boss has left
    int64_t TimeRemain() const;
};

class BossRaidRoamingData : public RoamingData<BossRaidRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<BossRaidUserData>>, bossRaids);
    BossRaidUserData& GetBossRaid(int id);
};
