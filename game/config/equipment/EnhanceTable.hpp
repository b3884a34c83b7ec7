// Experience of equipment: what each level needs, what materials give and cost.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"
#include "game/items/GradeType.hpp"

class ExpNeedEnhanceData {
public:
    FIELD(GradeType, gradeType);
    FIELD(std::vector<int>, expNeeds);  // from each level to the next

    struct Reached {
        int level, exp;
    };
    Reached CalculatorLevel(int level, int exp) const;  // experience left over is returned, at the last level too
    int GetExpSpentItem(int levelEnd, int levelStart) const;
};

class EnhanceTable {
public:
    FIELD(std::vector<int>, enhanceChipExps);     // by grade: of an enhancement stone
    FIELD(std::vector<int>, equipExps);           // by grade: of a piece used as material, without its levels
    FIELD(std::vector<int>, goldCostPerEnhance);  // by grade: for each material
    FIELD(std::vector<std::shared_ptr<ExpNeedEnhanceData>>, expNeeds);

    int GetEnhanceChipEXP(GradeType grade) const { return enhanceChipExps.at(size_t(grade)); }
    int GetEquipExp(GradeType grade) const { return equipExps.at(size_t(grade)); }
    int GetGoldCostPerEnhance(GradeType grade) const { return goldCostPerEnhance.at(size_t(grade)); }
    ExpNeedEnhanceData& GetExpNeed(GradeType grade);  // an empty curve is added for a missing grade
    int GetExpNeedEnhance(GradeType grade, int level) { return GetExpNeed(grade).expNeeds.at(size_t(level)); }
    int GetExpSpentItem(GradeType grade, int level) { return GetExpNeed(grade).GetExpSpentItem(level, 0); }

    void ParseDataExpNeed(const CSVRows& rows);  // a line for each level, a column for each grade
};
