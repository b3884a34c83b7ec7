/*
 * Reads a unit's definition from sheet rows and computes its stats for a level. Heroes take their
 * stats from the row of the level, while other units scale the first row by a growth rate.
 * RefreshData derives the offsets to that rate from the values of ParseUnitData, so it has to run
 * after it. ParseAttributeData also depends on ParseUnitData, because it selects rows by unitType.
 */
#include "game/config/units/UnitData.hpp"

#include <algorithm>
#include <iterator>
#include <sstream>

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/CSVReader.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"

void LevelStatsData::ParseData(const CSVRow& row) {
    stats.assign(size_t(StatType::Last), 0);
    // The column is named after the key that belongs to the stat type. A stat without a column
    // stays 0.
    for (size_t i = 0; i < stats.size(); i++)
        stats[i] = ParseDataToFloat(row, NameOf(GamePlayUtility::GetCustomStatKeyType(StatType(i))));
}

bool UnitData::IsUpgradeStat(StatType type) {
    return type == StatType::Health || type == StatType::Armor || type == StatType::Damage || type == StatType::Resistance ||
        type == StatType::Endurance || type == StatType::EnduranceCooldown;  // endurance and its refill rate grow together
}

StatData UnitData::GetStat(StatType type, int level) const {
    StatData stat{type, 0, GamePlayUtility::IsDefinePercent(type)};
    // Without this return, the maximum level would be -1, an invalid upper bound for the clamp,
    // and there would be no first entry to read.
    if (levelStats.empty()) return stat;
    bool isHero = GamePlayUtility::IsHero(unitType);
    const std::vector<float>& stats = levelStats[isHero ? size_t(std::clamp(level, 0, GetMaxLevel())) : 0].stats;
    if (size_t(type) < stats.size()) stat.value = stats[size_t(type)];
    if (isHero || !IsUpgradeStat(type)) return stat;
    float growth = type == StatType::Damage ? upgradeDamagePerLevel : upgradeStatPerLevel;
    float offset = type == StatType::Damage ? offsetUpgradeDamagePerLevel : offsetStatPerLevel;
    // Growth is linear, not compounded. Damage 100 with growth .1 and offset .02 is 100 + 100 *
    // .12 * 5 = 160 at level 5. Below level 0 the offset is subtracted, so level -2 gives 100 -
    // 100 * .08 * 2 = 84: a positive offset makes the unit stronger on both sides.
    stat.value += stat.value * (level > 0 ? growth + offset : growth - offset) * float(level);
    return stat;
}

const std::vector<SkillItemData*>& UnitData::PassiveSkillShowInGame() {
    // The list is kept after the first call, so a later change of passiveShowInGame has no effect
    // while it is held.
    if (!passiveSkillShowInGame) passiveSkillShowInGame = passiveSkillsData.GetSkillPassiveShowInGame(passiveShowInGame);
    return *passiveSkillShowInGame;
}

void UnitData::RefreshData() {
    float change = GameRemoteConfig::Instance().GetValue("campaign_stat_change", 0.f);
    // The offsets are computed from the unchanged rates and overwritten, so repeated calls do not
    // add up. A change of .2 on a rate of .1 gives .02.
    offsetStatPerLevel = change * upgradeStatPerLevel;
    offsetUpgradeDamagePerLevel = change * upgradeDamagePerLevel;
}

void UnitData::ParseUnitData(const CSVRows& rows) {
    // Just the first row counts here; at() throws if the sheet has none.
    const CSVRow& row = rows.at(0);
    unitType = ParseData<UnitType>(row, "unit_type");
    weaponType = ParseData<WeaponType>(row, "weapon_type");
    dangerousType = ParseData<DangerousType>(row, "dangerous_type");
    color = ParseDataToString(row, "color");
    // Ids are separated by white space, and reading stops at the first text that is not a whole
    // number: "12 15 x 18" gives 12 and 15.
    std::istringstream skills(ParseDataToString(row, "skills_in_battle"));
    skillsInBattle.assign(std::istream_iterator<int>(skills), {});
    upgradeStatPerLevel = ParseDataToFloat(row, "upgrade_stat_per_level");
    upgradeDamagePerLevel = ParseDataToFloat(row, "upgrade_damage_per_level");
}

void UnitData::ParseStatData(const CSVRows& rows) {
    levelStats.clear();
    for (const CSVRow& row : rows) levelStats.emplace_back().ParseData(row);
}

void UnitData::ParseAttributeData(const CSVRows& rows) {
    // A unit without a row keeps six zeros, so the list has its full length. If several rows
    // match, the last one counts.
    attributes.assign(6, 0);
    for (const CSVRow& row : rows)
        if (ParseData<UnitType>(row, "unit_type") == unitType)
            attributes = {ParseDataToInt(row, "health"),       ParseDataToInt(row, "damage"),
                          ParseDataToInt(row, "crit_percent"), ParseDataToInt(row, "crit_damage_percent"),
                          ParseDataToInt(row, "armor"),        ParseDataToInt(row, "resistance")};
}
