/*
 * Builds the pack table from a flat sheet by grouping rows twice: by id into packs, then by
 * name_group into unit groups, whose rows each give one star rate. Values shared by a group are
 * read from its first row, so each constructor needs at least one row.
 */
#include "game/devtools/PackRateData.hpp"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "game/config/import/CSVHelper.hpp"

void HoomanData::LoadConfig(const CSVRow& row) {
    id = ParseDataToInt(row, "id");
    unitName = ParseDataToString(row, "name");
    // Columns for physicDefense and magicResistance are not read, so both return to 0 on each
    // load.
    unitStats = {.range = ParseDataToFloat(row, "range"),
                 .health = ParseDataToFloat(row, "hp"),
                 .attack = ParseDataToFloat(row, "atk"),
                 .attackSpeed = ParseDataToFloat(row, "spd"),
                 .projectileSpeed = ParseDataToFloat(row, "spp"),
                 .regenUnitSpeed = ParseDataToFloat(row, "spr"),
                 .moveSpeed = ParseDataToFloat(row, "spm"),
                 .numberUnit = ParseDataToInt(row, "number_unit")};
}

GroupRate::GroupRate(const CSVRows& rows) {
    std::string name = ParseDataToString(rows.front(), "name_group");
    std::optional<UnitType> named = Parse<UnitType>(name);
    // Stops the load at an unknown unit name and reports the cell's row, instead of continuing
    // with a default unit.
    if (!named) throw std::runtime_error(fmt::format("{}: \"{}\" is no unit", rows.front().place, name));
    unitType = *named;
    rate = ParseDataToFloat(rows.front(), "rate_group");
    for (const CSVRow& row : rows) starRates.push_back({ParseDataToInt(row, "star"), ParseDataToFloat(row, "rate_star")});
}

PackRateElement::PackRateElement(const CSVRows& rows)
    : id(ParseDataToInt(rows.front(), "id")), packName(ParseDataToString(rows.front(), "pack_name")) {
    for (const CSVRows& group : CSVHelper::GetListGroupCSV(rows, "name_group")) groupRates.emplace_back(group);
}

void PackRateData::LoadConfig(const std::string& sheet) {
    // Makes a repeated load replace the table. Pointers from GetPackRateById become invalid here.
    packRateElements.clear();
    for (const CSVRows& pack : CSVHelper::GetListGroupCSV(CSVReader::Read(sheet), "id")) packRateElements.emplace_back(pack);
}

const PackRateElement* PackRateData::GetPackRateById(int id) const {
    auto found = std::ranges::find(packRateElements, id, &PackRateElement::id);
    return found == packRateElements.end() ? nullptr : &*found;
}
