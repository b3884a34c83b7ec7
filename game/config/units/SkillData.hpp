// The skills of one unit: their numbers by key and level, their texts, costs and tags.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/units/UISkillType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/CustomStatItemData.hpp"

class CustomStatSkillItemData : public CustomStatItemData {
public:
    FIELD(float, upgrade);  // for each level of the skill; .02 for 2 %

    std::string GetValue(int level) const;  // for descriptions, without "%"

    void ParseData(const CSVRow& row);
};

class SkillItemData {
public:
    FIELD(int, id);
    FIELD(std::vector<CustomStatSkillItemData>, stats);  // the rows of one key follow the levels, the last counts for all above
    FIELD(std::string, nameKey);
    FIELD(std::string, descriptionKey);
    FIELD(int, levelUnlock);  // level of the hero
    FIELD(int, levelMax);
    FIELD(BaseItems, itemSpentUpgrades);  // what leads from each level to the next
    FIELD(std::vector<UISkillType>, skillTypes);

    float GetValue(CustomStatKeyType key, int level) const;     // a fraction where the row has a percentage
    float GetRawValue(CustomStatKeyType key, int level) const;  // as the row has it
    const CustomStatSkillItemData* GetStat(CustomStatKeyType key, int level) const;
    std::vector<CustomStatKeyType> GetKeys() const;            // each once, in the order of its first row
    std::vector<float> GetDescriptionParams(int level) const;  // raw values of the keys that the description names
    bool IsPercent() const { return !stats.empty() && stats[0].isPercent; }
    bool IsUnlock(int currentLevel) const { return currentLevel >= levelUnlock; }
    const BaseItem& GetItemSpentUpgrade(int level) const;

    std::string Name() const;
    std::string Decription() const;  // with its placeholders unfilled
    std::string GetDecription(int level) const;

    void RefreshData();  // the level that unlocks it may come from remote configuration

    void ParseSkillData(const CSVRow& row);
};

class SkillData {
public:
    FIELD(std::vector<std::shared_ptr<SkillItemData>>, skills);

    SkillItemData& GetSkillData(int id);  // an empty one is added for an unknown id
    std::vector<SkillItemData*> GetSkillPassiveShowInGame(const std::vector<int>& ids);

    void ParseSkillData(const CSVRows& rows);
    void ParseStatSkillData(const CSVRows& rows);     // all rows with one "skill_id" are that skill's numbers
    void ParseUpgradeSkillData(const CSVRows& rows);  // a line for each skill, a column for each level
};
