/*
 * Levels a hero up, fills its skill slots and chooses the names of its skins. AddExp turns
 * experience into levels through SetLevel, which caps the level, flags newly unlocked skills and
 * puts default skills into empty slots. A slot holds -1 while it is empty, and SkillSelects brings
 * the list to its configured length before the slot methods index it. In this code only the two
 * notification setters save the heroes, so other changes need a save from elsewhere.
 */
#include "game/items/UnitUserData.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

static void SaveHeroes() { PlayerSave().UnitRoamingData().SaveData(false, false); }

UnitUserData::UnitUserData(UnitType unitType, int level) {
    this->unitType = unitType;
    this->level = level;
}

UnitData* UnitUserData::GetLocalData() const {
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    return table ? &table->unitData : nullptr;
}

void UnitUserData::Pair(const std::shared_ptr<UnitUserData>& primary, const std::shared_ptr<UnitUserData>& secondary) {
    primary->pair = secondary->pair = {primary, secondary};
}

// ---- growth

void UnitUserData::SetLevel(int value) {
    // The old level is kept to find skills that unlock between the two, even if several levels are
    // skipped. Units that are not heroes take the value as it is, without a cap or an event.
    int before = std::exchange(level, value);
    if (!GamePlayUtility::IsHero(unitType)) return;
    if (const UnitData* data = GetLocalData()) {
        level = std::min(level, data->GetMaxLevel());
        auto isNew = [&](const auto& skill) { return skill->IsUnlock(level) && !skill->IsUnlock(before); };
        if (std::ranges::any_of(data->skillsData.skills, isNew)) SetActiveNotiNewSkill(true);
    }
    CheckAndSetSlotSkills();
    PostEvent(nullptr, EventID::ChangeLevelHero, unitType);
}

bool UnitUserData::IsMaxLevel() const {
    if (!GamePlayUtility::IsHero(unitType)) return false;
    const UnitData* data = GetLocalData();
    // A hero without table data counts as fully grown, which keeps AddExp from looping on a
    // missing requirement of 0.
    return !data || level >= data->GetMaxLevel();
}

float UnitUserData::GetExpNextLevel() const {
    const UnitData* data = GetLocalData();
    return data ? data->GetStat(StatType::Exp, level).Value() : 0;
}

float UnitUserData::NextLevelPercen() const {
    if (IsMaxLevel()) return 1;
    float needed = GetExpNextLevel();
    return needed > 0 ? exp / needed : 0;
}

void UnitUserData::AddExp(int value) {
    if (!GamePlayUtility::IsHero(unitType) || IsMaxLevel()) return;
    std::string before = fmt::format("{}: {}/{}", NameOf(unitType), exp, GetExpNextLevel());
    exp += float(value);
    // One gain can bring several levels: with 80 held, 200 added and needs of 100 and then 150,
    // 280 becomes 180 and then 30. The need is subtracted before SetLevel, because GetExpNextLevel
    // depends on the level. At the highest level the loop stops and the rest stays in exp.
    while (!IsMaxLevel() && exp >= GetExpNextLevel()) {
        exp -= GetExpNextLevel();
        SetLevel(level + 1);
        GameAnalytics::Hero(int(unitType), level, AnalyticsActionType::LevelUp, "hero_level_up", -1, -1);
    }
    Log::Info("{}=> {}/{}", before, exp, GetExpNextLevel());
}

void UnitUserData::SetIsUnlocked(bool value) {
    // Only the change from locked to unlocked raises the flag, so a repeated call does not bring
    // the notification back.
    bool isNew = value && !isUnlocked;
    isUnlocked = value;
    if (isNew) SetActiveNotiNewSkill(true);
}

void UnitUserData::SetActiveNotiNewSkill(bool value) {
    activeNewSkill = value;
    SaveHeroes();
}
void UnitUserData::SetShowNotiSkin(bool value) {
    showNotiSkin = value;
    SaveHeroes();
}

// ---- skills

UnitSkillItemData& UnitUserData::GetActiveSkill(int skillId) { return GetOrCreate(skills, &UnitSkillItemData::id, skillId); }
UnitSkillItemData& UnitUserData::GetPassiveSkill(int skillId) {
    return GetOrCreate(passiveSkills, &UnitSkillItemData::id, skillId);
}

bool UnitUserData::IsSkillActiveUnlocked(int skillId) const {
    UnitData* data = GetLocalData();
    return data && data->skillsData.GetSkillData(skillId).IsUnlock(level);
}
bool UnitUserData::IsSkillPassiveUnlocked(int skillId) const {
    UnitData* data = GetLocalData();
    return data && data->passiveSkillsData.GetSkillData(skillId).IsUnlock(level);
}

const std::vector<int>& UnitUserData::SkillSelects() {
    size_t count = size_t(ConfigConstants::Instance().MaxSkillActiveSelected);
    if (skillSelects.size() < count) {
        // The resize must come first: CheckAndSetSlotSkills calls SkillSelects again, and that
        // inner call returns at once only because the list already has its full length.
        skillSelects.resize(count, -1);
        CheckAndSetSlotSkills();
    }
    return skillSelects;
}

int UnitUserData::GetIndexSlotSkill(int skillId) {
    const std::vector<int>& selected = SkillSelects();
    auto at = std::find(selected.begin(), selected.end(), skillId);
    return at == selected.end() ? -1 : int(at - selected.begin());
}

void UnitUserData::SetSkillSlot(int slot, int skillId) {
    // This call also brings the list to full length, so it must precede the access by slot. A
    // skill that is already selected trades places: putting 5 into slot 2 of {5, 7, -1} gives {-1,
    // 7, 5}.
    int before = GetIndexSlotSkill(skillId);
    int& place = skillSelects.at(size_t(slot));
    if (before >= 0) skillSelects[size_t(before)] = place;
    place = skillId;
}

void UnitUserData::CheckAndSetSlotSkills() {
    if (!GamePlayUtility::IsHero(unitType)) return;
    SkillSelects();
    for (size_t slot = 0; slot < size_t(ConfigConstants::Instance().MaxSkillActiveSelected); slot++) {
        int skillId = DataUtility::GetHeroSkillActiveIndexDefault(unitType, int(slot));
        if (IsSkillActiveUnlocked(skillId) && CheckAndSetSlotSkill(int(slot), skillId)) SetActiveNotiNewSkill(true);
    }
}
bool UnitUserData::CheckAndSetSlotSkill(int slot, int skillId) {
    // Fills nothing but empty slots, so a choice already made stays, and a default skill that sits
    // in another slot is not selected twice.
    if (SkillSelects().at(size_t(slot)) != -1 || IsSkillActiveSelected(skillId)) return false;
    skillSelects[size_t(slot)] = skillId;
    return true;
}

// ---- looks

UnitSkinUserData& UnitUserData::GetOrCreateSkin(SkinType skinType) {
    return GetOrCreate(skins, &UnitSkinUserData::type, skinType);
}

// Negative ids fall back to the first costume: -1 gives "costume/skin_0".
std::string UnitUserData::GetCostumeSkin(int costumeId) { return fmt::format("costume/skin_{}", std::max(costumeId, 0)); }
std::string UnitUserData::GetCostumeSkin() { return GetCostumeSkin(GetOrCreateSkin(SkinType::Costume).idShowed); }

// The weapons of a few sets change the hero's look, unless a weapon skin is worn.
static std::string WeaponSkin(int weaponId, const AccessoryItem* weapon) {
    // With id 0 and a weapon whose set is 3, the result is "weapon_set/weapon_set_3" if the
    // configuration lists 3, and otherwise "weapon_costume/weapon_0".
    if (weaponId == 0 && weapon) {
        int set = weapon->GetLocalData().set;
        if (std::ranges::count(ConfigConstants::Instance().ListSetChangeSkin, set) > 0)
            return fmt::format("weapon_set/weapon_set_{}", set);
    }
    return fmt::format("weapon_costume/weapon_{}", weaponId);
}
// Looks in the player's own save. For a hero whose equipment is held elsewhere, pass the weapon to
// GetWeaponSkin instead.
static std::shared_ptr<AccessoryItem> WeaponOf(UnitType hero) {
    return PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(EquipmentType::Weapon, hero);
}
std::string UnitUserData::GetWeaponSkin() { return GetWeaponSkin(WeaponOf(unitType).get()); }
std::string UnitUserData::GetWeaponSkin(const AccessoryItem* weaponEquiped) {
    return WeaponSkin(GetOrCreateSkin(SkinType::Weapon).idShowed, weaponEquiped);
}
std::string UnitUserData::GetWeaponSkin(int weaponId, bool showSkinSet) const {
    return WeaponSkin(weaponId, showSkinSet ? WeaponOf(unitType).get() : nullptr);
}

UnitUserData& UnitUserData::RefreshEquipments() {
    // Replaces the whole list with what the save holds now; pieces equipped later appear here only
    // after another call.
    equipments = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(unitType);
    return *this;
}
