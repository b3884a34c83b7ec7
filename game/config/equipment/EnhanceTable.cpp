/*
 * Turns experience into equipment levels and back, with one curve for each grade. ParseDataExpNeed
 * fills the curves from the columns of the sheet, and entry n of a curve is the step from level n
 * to n + 1. The level arithmetic and the content check both rely on that indexing, and on curves
 * that reach up to MaxLevelEquipment.
 */
#include "game/config/equipment/EnhanceTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"

SHEETS(EnhanceTable, ParseDataExpNeed, "Levels");

static int LastLevel() { return ConfigConstants::Instance().MaxLevelEquipment; }

// Pays for one level after another until the experience falls short or the last level is reached.
// With needs of 100 and 150, level 0 and 180 experience give level 1 with 80 left over. At the
// last level the rest is handed back unspent.
ExpNeedEnhanceData::Reached ExpNeedEnhanceData::CalculatorLevel(int level, int exp) const {
    while (level < LastLevel() && exp >= expNeeds.at(size_t(level))) exp -= expNeeds[size_t(level++)];
    return {level, exp};
}
// The step out of levelEnd is not counted: with needs of 100, 150 and 200, going from level 1 to 3
// takes 150 + 200 = 350. The sum is 0 if levelEnd is not above levelStart.
int ExpNeedEnhanceData::GetExpSpentItem(int levelEnd, int levelStart) const {
    int sum = 0;
    for (int level = levelStart; level < levelEnd; level++) sum += expNeeds.at(size_t(level));
    return sum;
}

ExpNeedEnhanceData& EnhanceTable::GetExpNeed(GradeType grade) {
    return GetOrCreate(expNeeds, &ExpNeedEnhanceData::gradeType, grade);
}

void EnhanceTable::ParseDataExpNeed(const CSVRows& rows) {
    expNeeds.clear();
    for (GradeType grade : ValuesOf<GradeType>()) {
        if (grade == GradeType::None) continue;
        std::vector<int>& curve = GetExpNeed(grade).expNeeds;
        // No level is read from the row, so the order of the rows decides which level a need
        // belongs to.
        for (const CSVRow& row : rows) curve.push_back(ParseDataToInt(row, NameOf(grade)));
    }
}

CONTENT_CHECK([] {
    // Not const, because looking up a grade may add an empty curve. A curve shorter than the last
    // level makes at() throw in the loop below.
    EnhanceTable& table = BaseData::Instance().EnhanceData();
    for (GradeType grade : ValuesOf<GradeType>()) {
        if (grade == GradeType::None) continue;
        const std::string& name = NameOf(grade);
        for (int level = 0; level < LastLevel(); level++)
            if (table.GetExpNeedEnhance(grade, level) <= 0) Log::Error("Data/EnhanceData: {} {} is free", name, level);
        // As material, an enhanced piece gives at least what a new one gives, and at most that plus the experience spent on it.
        int fresh = table.GetExpNeedEnhance(grade, 0), spent = fresh;
        // With 100 for both the first level and the grade's own value, this is (100 + 100) * .6 =
        // 120, inside the accepted range of 100 to 200.
        float used = float(table.GetEquipExp(grade) + spent) * .6f;
        if (used < float(fresh) || used > float(fresh + spent))
            Log::Error("Data/EnhanceData: a used {} piece gives {} after {}", name, used, fresh + spent);
        if (table.GetEnhanceChipEXP(grade) <= 0 || table.GetGoldCostPerEnhance(grade) <= 0)
            Log::Error("Data/EnhanceData: {} materials give or cost nothing", name);
    }
});
