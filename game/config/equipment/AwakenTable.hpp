#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// The costs of awakening equipment, and of strengthening awakened equipment.
class AwakenTable {
public:
    FIELD(BaseItems, awaken);
    FIELD(std::vector<BaseItems>, enhances);  // the cost of each step

    const BaseItems& GetEnhance(int index) const;  // an index outside the list is clamped

    void ParseData(const CSVRows& awakenRows, const CSVRows& enhanceRows);
};
