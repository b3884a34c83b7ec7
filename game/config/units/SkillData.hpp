// The skills of one unit: their numbers by key and level, their texts, costs and tags.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/units/UISkillType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/CustomStatItemData.hpp"

class CustomStatSkillItemData : public CustomStatItemData {
public:
    FIELD(float, upgrade);  // growth for each skill level; .02 means 2 % if isPercent is set

    std::string GetValue(int level) const;  // the value for descriptions, without "%"

    void ParseData(const CSVRow& row);
};

class SkillItemData {
public:
    FIELD(int, id);
    FIELD(std::vector<CustomStatSkillItemData>, stats);  // a row for each key and level; the last also holds for higher levels
    FIELD(std::string, nameKey);
    FIELD(std::string, descriptionKey);
    FIELD(int, levelUnlock);  // the hero level that unlocks the skill
    FIELD(int, levelMax);
    FIELD(BaseItems, itemSpentUpgrades);  // the cost of each upgrade
    FIELD(std::vector<UISkillType>, skillTypes);

    float GetValue(CustomStatKeyType key, int level) const;     // the skill's value; percentages are fractions
    float GetRawValue(CustomStatKeyType key, int level) const;  // the value as written in the table
    const CustomStatSkillItemData* GetStat(CustomStatKeyType key, int level) const;
    std::vector<CustomStatKeyType> GetKeys() const;            // keys of the rows in their order, without duplicates
    std::vector<float> GetDescriptionParams(int level) const;  // the values that the description shows, unformatted
    bool IsPercent() const { return !stats.empty() && stats[0].isPercent; }
    bool IsUnlock(int currentLevel) const { return currentLevel >= levelUnlock; }
    const BaseItem& GetItemSpentUpgrade(int level) const;

    std::string Name() const;
    std::string Decription() const;  // the description with unfilled placeholders
    std::string GetDecription(int level) const;

    void RefreshData();  // reads from remote configuration which level unlocks the skill

    void ParseSkillData(const CSVRow& row);
};

class SkillData {
public:
    FIELD(std::vector<std::shared_ptr<SkillItemData>>, skills);

    SkillItemData& GetSkillData(int id);  // adds an empty entry for an unknown id
    std::vector<SkillItemData*> GetSkillPassiveShowInGame(const std::vector<int>& ids);

    void ParseSkillData(const CSVRows& rows);
    void ParseStatSkillData(const CSVRows& rows);     // rows with the same "skill_id" belong to one skill
    void ParseUpgradeSkillData(const CSVRows& rows);  // a row for each skill, a column for each level
};
