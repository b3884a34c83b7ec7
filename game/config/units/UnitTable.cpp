/*
 * Connects a unit's data with its sheets and checks the result. The unit's own sheet is read by
 * two functions, one for the definition in its first row and one for the stats of all its rows.
 * The checks visit the units that have a table and log what they find, so one run can report
 * several faults.
 */
#include "game/config/units/UnitTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(UnitTable, unitData.ParseUnitData, "Heroes");
SHEETS(UnitTable, unitData.ParseStatData, "Heroes");
SHEETS(UnitTable, unitData.ParseAttributeData, "Attributes");
SHEETS(UnitTable, unitData.ParseUnitData, "Enemies");
SHEETS(UnitTable, unitData.ParseStatData, "Enemies");
// Active and passive skills use the same three functions on separate SkillData objects, so their
// sheets have the same form.
SHEETS(UnitTable, unitData.skillsData.ParseSkillData, "Skills");
SHEETS(UnitTable, unitData.skillsData.ParseStatSkillData, "SkillStats");
SHEETS(UnitTable, unitData.skillsData.ParseUpgradeSkillData, "SkillCosts");
SHEETS(UnitTable, unitData.passiveSkillsData.ParseSkillData, "Passives");
SHEETS(UnitTable, unitData.passiveSkillsData.ParseStatSkillData, "PassiveStats");
SHEETS(UnitTable, unitData.passiveSkillsData.ParseUpgradeSkillData, "PassiveCosts");

void UnitTable::RefreshData() {
    for (const auto& skill : unitData.skillsData.skills) skill->RefreshData();
}

// ---- the content check

static void ForEachUnit(void (*visit)(UnitData& unit)) {
    // Negative values are skipped before the lookup, and types without a table are passed over.
    for (UnitType type : ValuesOf<UnitType>())
        if (int(type) >= 0)
            if (UnitTable* table = BaseData::Instance().UnitData(type)) visit(table->unitData);
}

static void CheckSkills(const UnitData& unit, const SkillData& skills) {
    for (const auto& skill : skills.skills) {
        if (skill->stats.empty()) Log::Error("{}: skill {} has no values", unit.TemplateName(), skill->id);
        // Costs are needed for positions 0 to levelMax: a skill with levelMax 10 must have at
        // least 11 entries. Skills with levelMax 0 cannot be upgraded and need none.
        if (int(skill->itemSpentUpgrades.size()) <= skill->levelMax && skill->levelMax > 0)
            Log::Error("{}: skill {} lacks costs for some of its levels", unit.TemplateName(), skill->id);
    }
}

CONTENT_CHECK([] {
    ForEachUnit([](UnitData& unit) {
        // Level 0 is the first entry for heroes and the base without growth for other units, so
        // this tests the sheet's own values. A unit without stat rows gives 0 and is reported too.
        if (unit.GetStat(StatType::Health, 0).value <= 0 || unit.GetStat(StatType::AttackSpeed, 0).value <= 0)
            Log::Error("{}: without health or attack speed", unit.TemplateName());
        // The highest level is left out because no level follows it. With 31 rows, GetMaxLevel is
        // 30 and levels 0 to 29 are checked; without rows the loop does not run.
        for (int level = 0; level < unit.GetMaxLevel(); level++)
            if (unit.GetStat(StatType::Exp, level).value <= 0)
                Log::Error("{}: level {} asks for nothing", unit.TemplateName(), level);
        CheckSkills(unit, unit.skillsData);
        CheckSkills(unit, unit.passiveSkillsData);
    });
});
TEXT_CHECK([] {
    ForEachUnit([](UnitData& unit) {
        for (const SkillData* skills : {&unit.skillsData, &unit.passiveSkillsData})
            for (const auto& skill : skills->skills)
                if (skill->levelMax > 0) {
                    // The returned texts are dropped; the calls are made for the lookups they
                    // cause. Skills with levelMax 0 are not asked for texts.
                    skill->Name();
                    skill->GetDecription(0);
                }
    });
});
