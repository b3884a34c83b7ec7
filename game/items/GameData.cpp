/*
 * Works out the numbers of units and keeps them in one map, by type and level. GetPower and
 * ChangeSoulStone get their heroes through GetCalculateUnit, so they work on the same cached
 * objects. Only the tutorial variant goes around the map. After a change to a hero that leaves his
 * level and record object in place, ClearCacheHero must run before the next request, or the old
 * entry is returned.
 */
#include "game/items/GameData.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/UnitTable.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignRoamingData.hpp"
#include "game/records/UnitRoamingData.hpp"

// ---- the numbers of units

std::shared_ptr<CalculateUnitData> GameData::GetCalculateUnit(UnitType unitType, int level) {
    std::shared_ptr<UnitUserData> record;
    if (GamePlayUtility::IsHero(unitType)) {
        record = BaseRoamingData::Instance()->UnitRoamingData().GetUnit(unitType);
        // The level passed in is ignored for a hero. A level gained leads to a new entry under the
        // new level.
        level = record->level;
    }
    std::shared_ptr<CalculateUnitData>& unit = units[{unitType, level}];
    // Compares the address of the record, not its contents. Other units have no record here, so
    // their entry is always reused.
    if (unit && (!record || &unit->UserData() == record.get())) return unit;  // a restore brings new records
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    if (!table) return nullptr;
    if (!record) record = std::make_shared<UnitUserData>(unitType, level);
    return unit = std::make_shared<CalculateUnitData>(table->unitData, std::move(record));
}

std::shared_ptr<CalculateUnitData> GameData::GetCalculateUnitTutorial(UnitType unitType, int level) {
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    return table ? std::make_shared<CalculateUnitData>(table->unitData, level) : nullptr;
}

void GameData::ClearCacheHero() {
    // Drops only the map's hold on the objects: whoever still has a pointer keeps the old numbers.
    std::erase_if(units, [](const auto& entry) { return GamePlayUtility::IsHero(entry.first.first); });
}

void GameData::ChangeSoulStone(const std::vector<CustomStatItemData>& soulStones, const std::vector<UnitType>& heroes) {
    for (UnitType hero : heroes)
        if (auto unit = GetCalculateUnit(hero)) unit->SetSoulStones(soulStones);
}

int GameData::GetPower() {
    const CampaignRoamingData& campaign = BaseRoamingData::Instance()->CampaignRoamingData();
    int power = 0;
    for (UnitType hero : {campaign.primaryHero, campaign.secondaryHero})
        if (auto unit = hero == UnitType::None ? nullptr : GetCalculateUnit(hero)) power += unit->GetPower();
    // Asking for the power also stores it in the account record.
    BaseRoamingData::Instance()->AccountRoamingData().lastPower = power;
    return power;
}
