// Definition of a hero, an enemy or a boss: its skills, and its stats at each level.
#pragma once
#include "game/config/modes/DangerousType.hpp"
#include "game/config/units/SkillData.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/WeaponType.hpp"

struct StatData {
    StatType statType;
    float value;  // 25 means 25 % if isPercent is set
    bool isPercent;

    float Value() const { return isPercent ? value / 100 : value; }
};

// All base stats at one level, indexed by StatType.
class LevelStatsData {
public:
    FIELD(std::vector<float>, stats);

    void ParseData(const CSVRow& row);
};

class UnitData {
public:
    FIELD(SkillData, skillsData);
    FIELD(SkillData, passiveSkillsData);
    FIELD(UnitType, unitType);
    FIELD(WeaponType, weaponType, WeaponType::None);  // kind of weapon that the hero can use
    FIELD(DangerousType, dangerousType, DangerousType::None);
    FIELD(std::string, color);                       // colour of the hero's name, in hexadecimal
    FIELD(std::vector<LevelStatsData>, levelStats);  // heroes have an entry for each level; other units grow from the first entry
    FIELD(std::vector<int>, attributes);             // ratings, 0 to 10: health, damage, crit, crit damage, armor, resistance
    FIELD(float, upgradeStatPerLevel, .1f);          // not for heroes; .1: each level adds 10 % of the first entry
    FIELD(float, upgradeDamagePerLevel, .1f);
    FIELD(std::vector<int>, skillsInBattle);                            // a hero's active skills until the player chooses others
    FIELD(std::vector<int>, passiveShowInGame);                         // ids of the passive skills shown in battle
    std::optional<std::vector<SkillItemData*>> passiveSkillShowInGame;  // the skills of those ids, found on first use
    float offsetStatPerLevel = 0;                                       // added to upgradeStatPerLevel by remote configuration
    float offsetUpgradeDamagePerLevel = 0;

    const std::string& TemplateName() const { return NameOf(unitType); }
    const std::vector<SkillItemData*>& PassiveSkillShowInGame();
    StatData GetStat(StatType type, int level) const;
    int GetMaxLevel() const { return int(levelStats.size()) - 1; }
    static bool IsUpgradeStat(StatType type);  // whether the stat grows with the level of units other than heroes

    void RefreshData();  // applies remote configuration

    void ParseUnitData(const CSVRows& rows);  // reads all values except the stats
    void ParseStatData(const CSVRows& rows);
    void ParseAttributeData(const CSVRows& rows);
};
