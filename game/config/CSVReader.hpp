// Design sheets: comma-separated lines under a line of column names; "|" stands for a comma inside a cell.
#pragma once
#include <map>
#include <string>
#include <vector>

using CSVRow = std::map<std::string, std::string>;  // cells by column; a short line lacks the last ones

class CSVReader {
public:
    static std::vector<CSVRow> Read(const std::string& text);
    static std::vector<CSVRow> ReadColumn(const std::string& text);
};
