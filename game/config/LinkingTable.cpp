/*
 * Reads the steps and pairs of hero bonds, finds the steps that two heroes have reached, and turns
 * a step into a number or a coloured text. Steps are parsed first, and each pair then keeps its
 * own copies of the steps it names by id. Lookups scan the lists and give null when nothing fits.
 */
#include "game/config/LinkingTable.hpp"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"

// Steps must stay ahead of Pairs, because reading a pair looks its steps up in `stats`.
SHEETS(LinkingTable, ParseStatData, "Steps");
SHEETS(LinkingTable, ParseLinkingData, "Pairs");

// Levels count from 0 in the data, so level 9 is shown as 10. A percentage of 10 reads "+10%", a
// flat 10 reads "+10".
std::string LinkingStateData::GetString(const std::string& textColor, const std::string& valueColor) const {
    std::string label = GameLocalize::GetTextFormat("campaign/both_hero_level", {level + 1}),
                bonus = DataUtility::ChangeColor(fmt::format("+{}{}", value, isPercent ? "%" : ""), valueColor),
                stat = DataUtility::ChangeColor(GameLocalize::GetTextTab(LowerNameOf(statType), "stat"), textColor);
    return DataUtility::ChangeColor(Phrases::Labelled(label, ""), textColor) + Phrases::StatValue(bonus, stat);
}

// With a base of 200, a step of 10 percent adds 200 * 0.1 = 20. For a stat that is itself a rate
// it adds 0.1 whatever the base, and a flat 10 adds 10.
float LinkingStateData::GetCalculatorValue(float baseStatValue) const {
    return isPercent && !CustomStatItemData::IsRate(statType) ? baseStatValue * Value() : Value();
}

const LinkingData* LinkingTable::GetLinkingData(UnitType unitPrimary, UnitType unitSecondary) const {
    for (const LinkingData& pair : linkings)
        if (pair.unitPrimary == unitPrimary && pair.unitSecondary == unitSecondary) return &pair;
    return nullptr;
}
const LinkingStateData* LinkingTable::GetStatLinkingData(int id) const {
    for (const LinkingStateData& step : stats)
        if (step.id == id) return &step;
    return nullptr;
}

// The lower of the two levels decides: heroes at 12 and 8 reach a step of level 8 but not one of
// level 9. Heroes without a bond get an empty list.
std::vector<LinkingStateData> LinkingTable::GetReached(const UnitUserData& primary, const UnitUserData& secondary) const {
    const LinkingData* pair = GetLinkingData(primary.unitType, secondary.unitType);
    std::vector<LinkingStateData> reached;
    if (pair)
        std::ranges::copy_if(pair->stats, std::back_inserter(reached),
                             [&](auto& step) { return std::min(primary.level, secondary.level) >= step.level; });
    return reached;
}

void LinkingTable::ParseStatData(const CSVRows& rows) {
    stats.clear();
    for (const CSVRow& row : rows)
        stats.push_back({ParseDataToInt(row, "id"), ParseDataToInt(row, "level"), float(ParseDataToInt(row, "value")),
                         ParseData<StatType>(row, "stat_type"), ParseDataToBool(row, "is_percent")});
}

void LinkingTable::ParseLinkingData(const CSVRows& rows) {
    linkings.clear();
    for (const CSVRow& row : rows) linkings.emplace_back().ParseData(row);
}

// Appends to `stats` without clearing it, so it expects a fresh object, which ParseLinkingData
// supplies for each row.
void LinkingData::ParseData(const CSVRow& row) {
    id = ParseDataToInt(row, "id");
    unitPrimary = ::ParseData<UnitType>(row, "unit_primary");
    unitSecondary = ::ParseData<UnitType>(row, "unit_secondary");
    // Each pair has exactly five steps, in the columns stat_0 to stat_4; an unknown id stops the
    // reading with the place of the row.
    for (int i = 0; i < 5; i++) {
        int step = ParseDataToInt(row, fmt::format("stat_{}", i));
        const LinkingStateData* found = BaseData::Instance().LinkingData().GetStatLinkingData(step);
        if (!found) throw std::invalid_argument(fmt::format("{}: there is no step {}", row.place, step));
        stats.push_back(*found);
    }
}

// The texts are built only to exercise their lookups, so the result is dropped and the colours do
// not matter.
TEXT_CHECK([] {
    for (const LinkingStateData& step : BaseData::Instance().LinkingData().stats) step.GetString("ffffff", "ffffff");
});
