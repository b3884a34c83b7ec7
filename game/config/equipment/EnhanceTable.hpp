// Experience of equipment: what each level needs, what materials give, and what it costs.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"
#include "game/items/GradeType.hpp"

class ExpNeedEnhanceData {
public:
    FIELD(GradeType, gradeType);
    FIELD(std::vector<int>, expNeeds);  // experience from each level to the next

    struct Reached {
        int level, exp;
    };
    Reached CalculatorLevel(int level, int exp) const;        // the level reached with `exp`, and the experience left over
    int GetExpSpentItem(int levelEnd, int levelStart) const;  // experience needed from levelStart to levelEnd
};

class EnhanceTable {
public:
    FIELD(std::vector<int>, enhanceChipExps);     // experience from an enhancement stone, by grade
    FIELD(std::vector<int>, equipExps);           // as material, an enhanced piece gives 60 % of (this value + exp spent on it)
    FIELD(std::vector<int>, goldCostPerEnhance);  // gold for each material, by its grade
    FIELD(std::vector<std::shared_ptr<ExpNeedEnhanceData>>, expNeeds);

    int GetEnhanceChipEXP(GradeType grade) const { return enhanceChipExps.at(size_t(grade)); }
    int GetEquipExp(GradeType grade) const { return equipExps.at(size_t(grade)); }
    int GetGoldCostPerEnhance(GradeType grade) const { return goldCostPerEnhance.at(size_t(grade)); }
    ExpNeedEnhanceData& GetExpNeed(GradeType grade);  // adds an empty curve for a missing grade
    int GetExpNeedEnhance(GradeType grade, int level) { return GetExpNeed(grade).expNeeds.at(size_t(level)); }
    int GetExpSpentItem(GradeType grade, int level) { return GetExpNeed(grade).GetExpSpentItem(level, 0); }

    void ParseDataExpNeed(const CSVRows& rows);  // a row for each level, a column for each grade
};
