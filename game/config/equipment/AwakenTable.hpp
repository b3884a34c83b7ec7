#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// What it costs to awaken equipment, and to strengthen it afterwards.
class AwakenTable {
public:
    FIELD(BaseItems, awaken);
    FIELD(std::vector<BaseItems>, enhances);  // step by step

    const BaseItems& GetEnhance(int index) const;  // the nearest there is

    void ParseData(const CSVRows& awakenRows, const CSVRows& enhanceRows);
};
