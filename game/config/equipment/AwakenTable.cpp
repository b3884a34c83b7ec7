/*
 * Reads what awakening and enhancing cost, each cost being a stone or crystal amount followed by
 * gold.
 */
#include "game/config/equipment/AwakenTable.hpp"

#include <algorithm>

#include "game/config/import/Sheets.hpp"

SHEETS(AwakenTable, ParseData, "Awaken", "Enhance");

const BaseItems& AwakenTable::GetEnhance(int index) const {
    // Indices beyond the ends use the nearest step: with three steps, 7 gives the last and -1 the
    // first. At least one step must be loaded.
    return enhances.at(size_t(std::clamp(index, 0, int(enhances.size()) - 1)));
}

static void Add(BaseItems& cost, const CSVRow& row, const char* column, ItemType type) {
    cost.push_back(std::make_shared<BaseItem>(ParseDataToInt(row, column), type));
}
void AwakenTable::ParseData(const CSVRows& awakenRows, const CSVRows& enhanceRows) {
    awaken.clear();
    enhances.clear();
    // All awaken rows go into one cost list, whereas each enhance row becomes a step of its own.
    for (const CSVRow& row : awakenRows) {
        Add(awaken, row, "awakening_stone", ItemType::AwakeningStone);
        Add(awaken, row, "gold", ItemType::Coin);
    }
    for (const CSVRow& row : enhanceRows) {
        BaseItems& step = enhances.emplace_back();
        Add(step, row, "enhancement_crystal", ItemType::EnhancementCrystal);
        Add(step, row, "gold", ItemType::Coin);
    }
}
