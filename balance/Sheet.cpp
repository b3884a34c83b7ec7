/*
 * Keeps the sheet's whole CSV text in memory: Column parses numbers out of it, and Write replaces
 * cells in that same text before saving it, so successive writes keep each other's changes.
 */
#include "balance/Sheet.hpp"

#include <algorithm>

#include "engine/core/Content.hpp"
#include "game/config/import/SheetRows.hpp"

Sheet::Sheet(const std::string& path) : file(Content::Find("Sheets/" + path + ".csv")), text(ReadFile(file).value()) {}

std::vector<int> Sheet::Column(const std::string& name) const {
    std::vector<int> values;
    for (const CSVRow& row : ReadSheet(text)) values.push_back(ParseDataToInt(row, name));
    return values;
}

void Sheet::Write(const std::string& name, const std::vector<int>& values) {
    std::vector<std::string> columns = SheetColumns(text);
    size_t column = size_t(std::ranges::find(columns, name) - columns.begin()), line = text.find('\n') + 1;
    for (int value : values) {
        size_t cell = line;
        // Column 2 begins after the second comma of the line, so no cell to its left may contain
        // one.
        for (size_t before = 0; before < column; before++) cell = text.find(',', cell) + 1;
        text.replace(cell, text.find_first_of(",\n", cell) - cell, std::to_string(value));
        line = text.find('\n', line) + 1;
    }
    WriteFile(file, text);
}
