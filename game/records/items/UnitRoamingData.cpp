/*
 * Keeps a record for each hero, in which a flag tells whether the hero is unlocked. Heroes join in
 * the order of the feature table: GetUnitAwaited finds the next one, CheckAndUnlockDavadezu tests
 * its condition, and UnlockUnit applies the change and saves.
 */
#include "game/records/items/UnitRoamingData.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

COUNTS_ITEMS(Hero, [](int id, int) { return int(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType(id))); });

const std::shared_ptr<UnitUserData>& UnitRoamingData::GetUnit(UnitType unitType) {
    // Inserts a null pointer for a missing hero, which the next line fills. Returning a reference
    // works because std::map does not move its entries.
    std::shared_ptr<UnitUserData>& unit = mapUnit[unitType];
    if (!unit) unit = std::make_shared<UnitUserData>(unitType);
    return unit;
}

bool UnitRoamingData::IsUnlockHero(UnitType unitType) const {
    auto found = mapUnit.find(unitType);
    // An entry alone proves nothing, since GetUnit also creates locked heroes.
    return found != mapUnit.end() && found->second && found->second->isUnlocked;
}
std::vector<UnitType> UnitRoamingData::GetUnitUnlock() const {
    std::vector<UnitType> unlocked;
    for (const auto& [type, unit] : mapUnit)
        if (IsUnlockHero(type) && GamePlayUtility::IsHero(type)) unlocked.push_back(type);
    return unlocked;
}

UnitType UnitRoamingData::GetUnitAwaited() const {
    for (const auto& feature : BaseData::Instance().FeatureData().unlockFeatureDatas)
        if (feature->hero != UnitType::None && !IsUnlockHero(feature->hero)) return feature->hero;
    return UnitType::None;
}

void UnitRoamingData::UnlockUnit(UnitType unitType) {
    UnitUserData& unit = *GetUnit(unitType);
    unit.SetIsUnlocked(true);
    const UnlockFeatureData* joins = BaseData::Instance().FeatureData().GetFeatureOfHero(unitType);
    // Only raises the level: with a heroLevel of 10, a hero at 4 rises to 10 and one at 15 stays.
    if (joins && unit.level < joins->heroLevel) unit.SetLevel(joins->heroLevel);
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    // Fills the second place only if it is empty, and keeps one hero from taking both places.
    if (campaign.secondaryHero == UnitType::None && campaign.primaryHero != unitType) {
        campaign.secondaryHero = unitType;
        campaign.SaveData(false, false);
    }
    SaveData(false, false);
}

void UnitRoamingData::CheckAndUnlockDavadezu() {
    UnitType next = GetUnitAwaited();
    if (next != UnitType::None && BaseData::Instance().FeatureData().GetFeatureOfHero(next)->CheckPassCondition(false))
        UnlockUnit(next);
}

void UnitRoamingData::RefreshData() {
    for (auto& [type, unit] : mapUnit) {  // a damaged save may contain null entries and wrong types
        if (!unit) unit = std::make_shared<UnitUserData>();
        // The map's key overrides the type stored in the entry.
        unit->unitType = type;
        const UnitData* data = GamePlayUtility::IsHero(type) ? unit->GetLocalData() : nullptr;
        if (data) unit->level = std::clamp(unit->level, 0, data->GetMaxLevel());
    }
    // Creates the first hero if necessary, so even an empty save has one to play.
    GetUnit(ConfigConstants::FirstHero)->SetIsUnlocked(true);
}
