// The sale prices of equipment.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"
#include "game/items/GradeType.hpp"

class SellItemTable {
public:
    FIELD(std::vector<int>, prices);  // prices in gold, by grade

    int GetQuantityGold(GradeType grade) const { return prices.at(size_t(grade)); }

    void ParseData(const CSVRows& rows);
};
