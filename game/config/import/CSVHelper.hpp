#pragma once
#include "game/core/CSVReader.hpp"

class CSVHelper {
public:
    // Cuts rows where the tag changes; rows without one belong to those before them.
    static std::vector<CSVRows> GetListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
    // The same with whole numbers as tags. Throws when no row has one.
    static std::vector<CSVRows> getListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
    static int GetIdFromFileName(const std::string& filename);  // 12 for "Unit_12_Stats"; throws when that is no number
};
