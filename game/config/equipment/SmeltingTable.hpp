// What smelting a piece of equipment yields.
#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

class SmeltingTable {
public:
    FIELD(std::vector<int>, smeltings);  // amount of magic dust, by grade

    std::shared_ptr<BaseItem> GetSmeltReward(GradeType grade) const;

    void ParseData(const CSVRows& rows);  // reads a single row
};
