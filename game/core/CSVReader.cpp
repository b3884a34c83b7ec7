/*
 * Splits sheet text into lines and cells, and converts cells to strings, numbers and enumeration
 * values. Read makes a row of each line that has content, and the parse functions then fetch cells
 * through Find, which also records the access for later messages. Bad numbers throw, whereas
 * unknown enumeration names are logged and reading goes on.
 */
#include "game/core/CSVReader.hpp"

#include <fmt/core.h>

#include <charconv>
#include <stdexcept>

#include "engine/core/Log.hpp"

const std::string* CSVRow::Find(const std::string& column) const {
    // Recorded before the search, so a column counts as read even if this row is too short to have
    // it. Without a set nothing is recorded.
    if (columnsRead) columnsRead->insert(column);
    lastCell.assign(place).append(": ").append(column);
    auto cell = find(column);
    return cell == end() ? nullptr : &cell->second;
}

static std::vector<std::string> Lines(const std::string& text) {
    std::vector<std::string> lines(1);
    for (size_t i = 0; i < text.size(); i++) {
        if (text[i] != '\r' && text[i] != '\n') {
            lines.back() += text[i];
            continue;
        }
        // Two different break characters in a row, as in "\r\n", are one break. Two equal ones are
        // two breaks, so empty lines are kept and line numbers stay right.
        if (i + 1 < text.size() && (text[i + 1] == '\r' || text[i + 1] == '\n') && text[i + 1] != text[i]) i++;
        lines.emplace_back();
    }
    return lines;
}

static std::vector<std::string> Cells(const std::string& line) {
    // There is at least one cell even for an empty line, so callers may use cell 0 and subtract 1
    // from the size.
    std::vector<std::string> cells(1);
    // Quotes do not protect a comma here, which is why sheets write "|" for one inside a cell.
    for (char c : line)
        if (c == ',') cells.emplace_back();
        else cells.back() += c;
    return cells;
}

static std::string CellText(const std::string& cell) {
    // Quotes are removed at both ends but kept inside. A cell of nothing but quotes becomes empty.
    size_t start = cell.find_first_not_of('"');
    if (start == std::string::npos) return {};
    std::string text = cell.substr(start, cell.find_last_not_of('"') + 1 - start);
    for (char& c : text)
        if (c == '|') c = ',';
    return text;
}

std::vector<std::string> CSVReader::Columns(const std::string& text) { return Cells(Lines(text)[0]); }

CSVRows CSVReader::Read(const std::string& text) {
    std::vector<std::string> lines = Lines(text), columns = Cells(lines[0]);
    CSVRows rows;
    for (size_t i = 1; i < lines.size(); i++) {
        // Skips lines that are empty or have nothing but commas. Their numbers still count, so the
        // place of a later row matches the sheet.
        if (lines[i].find_first_not_of(',') == std::string::npos) continue;
        std::vector<std::string> cells = Cells(lines[i]);
        CSVRow& row = rows.emplace_back();
        row.place = fmt::format("line {}", i + 1);
        // Cells beyond the last column name are ignored; for a short line the missing columns get
        // no entry, and Find returns null for them.
        for (size_t k = 0; k < columns.size() && k < cells.size(); k++) row[columns[k]] = CellText(cells[k]);
    }
    return rows;
}

std::vector<std::map<std::string, std::string>> CSVReader::ReadColumn(const std::string& text) {
    std::vector<std::string> lines = Lines(text);
    std::vector<std::map<std::string, std::string>> columns;
    for (size_t i = 1; i < lines.size(); i++) {
        std::vector<std::string> cells = Cells(lines[i]);
        // Lines may differ in length, so the list grows to the longest. A record lacks the keys of
        // lines that were too short for it.
        if (columns.size() < cells.size() - 1) columns.resize(cells.size() - 1);
        for (size_t k = 1; k < cells.size(); k++) columns[k - 1][cells[0]] = cells[k];
    }
    return columns;
}

std::string ParseDataToString(const CSVRow& row, const std::string& column) {
    const std::string* cell = row.Find(column);
    return cell ? *cell : std::string();
}

template <class T> static T ParseNumber(const CSVRow& row, const std::string& column, const char* expected) {
    const std::string* cell = row.Find(column);
    if (!cell || cell->empty()) return 0;
    // from_chars does not skip leading blanks, so they are cut here. In a cell of blanks alone
    // both searches give npos, and npos + 1 wraps to 0: end is 0 and the cell is rejected below.
    size_t start = cell->find_first_not_of(" \t"), end = cell->find_last_not_of(" \t") + 1;
    T value{};
    if (end > 0) {
        auto [last, error] = std::from_chars(cell->data() + start, cell->data() + end, value);
        // The number must fill the whole cell: "12a", or "3.5" for an int, stops too early and
        // throws. A number too large for the type sets an error and throws as well.
        if (error == std::errc() && last == cell->data() + end) return value;
    }
    throw std::invalid_argument(fmt::format("{}: {}: \"{}\" is not {}", row.place, column, *cell, expected));
}
int ParseDataToInt(const CSVRow& row, const std::string& column) { return ParseNumber<int>(row, column, "a whole number"); }
float ParseDataToFloat(const CSVRow& row, const std::string& column) { return ParseNumber<float>(row, column, "a number"); }

int ParseDataToEnum(const CSVRow& row, const std::string& column, const EnumTable& names) {
    const std::string* cell = row.Find(column);
    if (!cell || cell->empty()) return 0;
    // The empty optional separates an unknown name from a valid name whose value is 0; just the
    // former is logged.
    std::optional<int> value = names.Parse(*cell);
    if (!value) Log::Error("[Data] Parse key not found: {} ({}: {}: no {})", *cell, row.place, column, names.type);
    return value.value_or(0);
}
