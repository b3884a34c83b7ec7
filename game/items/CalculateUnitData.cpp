/*
 * Works out a unit's stats from its table, its level and, for heroes, its passive skills.
 * Refreshed does the work at its first call and then skips it while isRefreshed is set, so AddStat
 * can put bonuses on top. SetLevel and SetSoulStones store new input and then call RefreshStats.
 * Levels are clamped when they are read from the record, not when they are stored.
 */
#include "game/items/CalculateUnitData.hpp"

#include <algorithm>

#include "game/combat/GamePlayUtility.hpp"
#include "game/items/UnitUserData.hpp"

CalculateUnitData::CalculateUnitData(UnitData& localData, std::shared_ptr<UnitUserData> userData, Equipments equipments)
    : unitType(localData.unitType), localData(&localData), userData(std::move(userData)), equipments(std::move(equipments)) {
    localData.RefreshData();
}
CalculateUnitData::CalculateUnitData(UnitData& localData, std::shared_ptr<UnitUserData> userData)
    : CalculateUnitData(localData, std::move(userData), Equipments()) {}
CalculateUnitData::CalculateUnitData(UnitData& localData, int level)
    : CalculateUnitData(localData, std::make_shared<UnitUserData>(localData.unitType, level), Equipments()) {}

// ---- its stats

CalculateUnitData::Values CalculateUnitData::InitBaseStats(int level) const {
    Values values;
    for (size_t type = 0; type < values.size(); type++) values[type] = localData->GetStat(StatType(type), level).Value();
    return values;
}

void CalculateUnitData::Refreshed() const {
    if (isRefreshed) return;
    isRefreshed = true;
    // Both arrays start equal and passives go into both. AddStat later changes only stats, so
    // baseStats stays free of those bonuses.
    stats = baseStats = InitBaseStats(Level());
    if (!GamePlayUtility::IsHero(unitType)) return;
    ApplyPassiveSkill();
}

// The first four passives make a hero stronger for good, in what their rows name; the others act in battle.
void CalculateUnitData::ApplyPassiveSkill() const {
    using enum CustomStatKeyType;
    const auto& skills = localData->passiveSkillsData.skills;
    for (size_t i = 0; i < std::min<size_t>(skills.size(), 4); i++) {
        const SkillItemData& skill = *skills[i];
        if (!skill.IsUnlock(Level())) continue;
        for (CustomStatKeyType key : {damage, armor, health, resistance, crit_percent, crit_damage_percent}) {
            float value = skill.GetValue(key, GetPassiveSkillLevel(skill.id));
            // The result is used as an index without a check, so a key added to the list above
            // must belong to a stat inside the array.
            size_t type = size_t(GamePlayUtility::GetStatType(key));
            baseStats[type] += value, stats[type] += value;
        }
    }
}

void CalculateUnitData::AddStat(StatType type, float value) {
    // Without this, the first Refreshed after the bonus would overwrite stats and lose it.
    Refreshed();
    stats[size_t(type)] += value;
}

void CalculateUnitData::SetSoulStones(std::vector<CustomStatItemData> soulStones) {
    // With no stones before and none now, the refresh is skipped.
    if (soulStones.empty() && this->soulStones.empty()) return;
    this->soulStones = std::move(soulStones);
    RefreshStats();
}

// Critical hits count by their average, and attack speed scales only the damage term. Armor 10,
// damage 100, crit rate 0.5, crit damage 1.5, attack speed 1, health 1000 and move speed 3 give 80
// + 375 + 500 + 90 = 1045.
int CalculateUnitData::GetPower() const {
    float fighting = 8 * Armor() + 3 * Damage() * (1 + CritRate() * (CritDamage() - 1)) * AttackSpeed();
    float moving = 30 * MoveSpeed();
    return int(fighting + .5 * Health() + moving);
}

// ---- its record. That of another player, or a damaged one, may name levels that do not exist.

int CalculateUnitData::Level() const {
    // The inner max keeps the upper bound from falling below 0, which std::clamp does not allow. A
    // hero recorded at 90 with a maximum of 60 counts as 60; other units keep their recorded
    // level.
    return GamePlayUtility::IsHero(unitType) ? std::clamp(userData->level, 0, std::max(0, localData->GetMaxLevel()))
                                             : userData->level;
}
void CalculateUnitData::SetLevel(int level) {
    userData->SetLevel(level);
    RefreshStats();
}

// The reference leads to the record itself, with the level as stored; GetSkillLevel gives the
// clamped one.
UnitSkillItemData& CalculateUnitData::GetSkill(int id) const { return userData->GetActiveSkill(id); }
UnitSkillItemData& CalculateUnitData::GetPassiveSkill(int id) const { return userData->GetPassiveSkill(id); }
static int LevelOf(const UnitSkillItemData& record, const SkillItemData& skill) {
    return std::clamp(record.level, 0, std::max(0, skill.levelMax));
}
int CalculateUnitData::GetSkillLevel(int id) const { return LevelOf(GetSkill(id), SkillsData().GetSkillData(id)); }
int CalculateUnitData::GetPassiveSkillLevel(int id) const {
    return LevelOf(GetPassiveSkill(id), PassiveSkillsData().GetSkillData(id));
}

// A hero's skill must be both chosen and unlocked; for other units any id passes.
bool CalculateUnitData::CanSkillActive(int id) const {
    return !GamePlayUtility::IsHero(unitType) ||
        (userData->IsSkillActiveSelected(id) && SkillsData().GetSkillData(id).IsUnlock(Level()));
}
bool CalculateUnitData::CanSkillPassive(int id) const {
    return !GamePlayUtility::IsHero(unitType) || PassiveSkillsData().GetSkillData(id).IsUnlock(Level());
}
