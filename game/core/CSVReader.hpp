// Design sheets: comma-separated lines under a line of column names; "|" stands for a comma inside a cell.
#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Enum.hpp"

// The cells of one line by column. When a line is too short, its last columns are missing.
struct CSVRow : std::map<std::string, std::string> {
    using map::map;
    std::string place;                                   // file and line of the row, for error messages
    std::shared_ptr<std::set<std::string>> columnsRead;  // columns that were read; the others are reported as misspelt
    const std::string* Find(const std::string& column) const;
    static inline std::string lastCell;  // place and column of the cell that was read last, in whatever row
};
using CSVRows = std::vector<CSVRow>;

class CSVReader {
public:
    static CSVRows Read(const std::string& text);
    // For sheets in which each column is a record. Returns a map for each column; its keys are the first cells of the lines.
    static std::vector<std::map<std::string, std::string>> ReadColumn(const std::string& text);
    static std::vector<std::string> Columns(const std::string& text);  // column names in the order of the sheet
};

// These functions read cells. A missing or empty cell gives 0. Text in place of a number throws an error with file and line.
std::string ParseDataToString(const CSVRow& row, const std::string& column);
int ParseDataToInt(const CSVRow& row, const std::string& column);
float ParseDataToFloat(const CSVRow& row, const std::string& column);
inline bool ParseDataToBool(const CSVRow& row, const std::string& column) { return ParseDataToInt(row, column) != 0; }
int ParseDataToEnum(const CSVRow& row, const std::string& column, const EnumTable& names);

// Reads an enumeration's value by name or number. An unknown name is logged and gives 0.
template <class E> E ParseData(const CSVRow& row, const std::string& column) {
    return E(ParseDataToEnum(row, column, TableOf(E())));
}
