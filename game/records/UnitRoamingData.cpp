/*
 * Keeps one UnitUserData per unit type and creates it when it is first asked for. Unlocking a unit
 * can also put it into the campaign's empty second hero slot, so UnlockUnit may save two records.
 * RefreshData mends the map after loading and unlocks Zedivi.
 */
#include "game/records/UnitRoamingData.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignRoamingData.hpp"

REGISTER_RECORD(UnitRoamingData);

const std::shared_ptr<UnitUserData>& UnitRoamingData::GetUnit(UnitType unitType) {
    std::shared_ptr<UnitUserData>& unit = mapUnit[unitType];
    if (!unit) unit = std::make_shared<UnitUserData>(unitType);
    return unit;
}

std::vector<UnitType> UnitRoamingData::GetUnitUnlock() const {
    std::vector<UnitType> unlocked;
    // The map also holds units that GetUnit merely looked up, so an entry alone does not mean that
    // the player has the unit.
    for (const auto& [type, unit] : mapUnit)
        if (unit && unit->isUnlocked && GamePlayUtility::IsHero(type)) unlocked.push_back(type);
    return unlocked;
}

void UnitRoamingData::UnlockUnit(UnitType unitType) {
    UnitUserData& unit = *GetUnit(unitType);
    unit.SetIsUnlocked(true);
    constexpr int levelOfDavadezu = 2;  // she may have learnt more before she joins
    // Raises level 1 to 2, but leaves level 5 as it is.
    if (unitType == UnitType::Davadezu && unit.level < levelOfDavadezu) unit.SetLevel(levelOfDavadezu);
    CampaignRoamingData& campaign = BaseRoamingData::Instance()->CampaignRoamingData();
    if (campaign.secondaryHero == UnitType::None) {
        campaign.secondaryHero = unitType;
        campaign.SaveData(false, false);
    }
    SaveData(false, false);
}

void UnitRoamingData::RefreshData() {
    for (auto& [type, unit] : mapUnit) {  // a damaged save may have lost what belongs together
        if (!unit) unit = std::make_shared<UnitUserData>();
        unit->unitType = type;
    }
    GetUnit(UnitType::Zedivi)->SetIsUnlocked(true);
}
