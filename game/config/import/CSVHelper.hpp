// Splits design sheets into groups of rows.
#pragma once
#include "game/core/CSVReader.hpp"

class CSVHelper {
public:
    // Starts a new group where the tag changes; rows without a tag join the group before them.
    static std::vector<CSVRows> GetListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
    // Groups the rows by tags that are numbers. Throws when no row has one.
    static std::vector<CSVRows> getListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
    static int GetIdFromFileName(const std::string& filename);  // 12 for "Unit_12_Stats"; throws if that part is no number
};
