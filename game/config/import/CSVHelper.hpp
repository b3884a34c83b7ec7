// Splits design sheets into groups of rows.
#pragma once
#include "game/core/CSVReader.hpp"

class CSVHelper {
public:
    // Starts a new group where the value in the column tagSeparator changes. Rows without a value join the group before them.
    static std::vector<CSVRows> GetListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
    // Like GetListGroupCSV, but for a column of numbers. Throws when no row has a number.
    static std::vector<CSVRows> getListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
    static int GetIdFromFileName(const std::string& filename);  // 12 for "Unit_12_Stats"; throws if that part is no number
};
