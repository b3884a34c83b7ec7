/*
 * Loads an attack's properties into a map by type and looks them up without adding entries.
 */
#include "game/config/units/AttackTable.hpp"

#include <stdexcept>

float PropertiesElement::GetValueProperties(PropertiesType type) const {
    auto property = stat.find(type);
    return property == stat.end() ? 0 : property->second;
}

void AttackTable::FillData(const CSVRows& rows) {
    // Rows before a duplicate stay in the map when the exception is thrown.
    properties.stat.clear();
    for (const CSVRow& row : rows)
        if (!properties.stat.emplace(PropertiesType(ParseDataToInt(row, "properties")), ParseDataToFloat(row, "value")).second)
            throw std::invalid_argument(row.place + ": properties: this property is given twice");
}
