/*
 * Keeps a summoned boss in a slot until its time is up. No timer runs: GetUnitType discards an
 * expired boss when somebody asks for it. Slots have no save of their own, so changes go through
 * SaveBossRaid, which saves the whole record.
 */
#include "game/records/modes/BossRaidRoamingData.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/records/BaseRoamingData.hpp"

static void SaveBossRaid() { PlayerSave().BossRaidRoamingData().SaveData(false, false); }

BossRaidUserData& BossRaidRoamingData::GetBossRaid(int id) { return GetOrCreate(bossRaids, &BossRaidUserData::id, id); }

void BossRaidUserData::Summon(UnitType boss) {
    unitType = boss;
    timeEnd = GameSetup::Time().NowInSeconds() + ConfigConstants::Instance().TimeEndBossRaid;
    SaveBossRaid();
}

void BossRaidUserData::DisCard() {
    unitType = UnitType::None;
    SaveBossRaid();
}

UnitType BossRaidUserData::GetUnitType() {
    // At exactly 0 seconds the boss is still there; it leaves one second later. Because of this
    // step, reading can change and save the slot.
    if (unitType != UnitType::None && TimeRemain() < 0) DisCard();
    return unitType;
}

int64_t BossRaidUserData::TimeRemain() const { return timeEnd - GameSetup::Time().NowInSeconds(); }
