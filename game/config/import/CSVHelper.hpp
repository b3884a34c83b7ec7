#pragma once
#include "game/config/import/CSVReader.hpp"

class CSVHelper {
public:
    // Cuts rows where the tag changes; rows without one belong to those before them.
    static std::vector<CSVRows> GetListGroupCSV(const CSVRows& rows, const std::string& tagSeparator);
};
