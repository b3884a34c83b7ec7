#pragma once
#include "game/config/import/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// What it costs to forge the attributes of a piece anew while some of them are locked.
struct ReforgeItemData {
    FIELD(GradeType, gradeType);
    FIELD(int, substatLock);
    FIELD(BaseItems, baseItems);  // reforging stones, gold
};

class ReforgeTable {
public:
    FIELD(std::vector<ReforgeItemData>, reforges);

    const BaseItems& GetItemSpent(GradeType grade, int substatLock) const;  // empty for a missing pair, which does not mean free

    void ParseData(const CSVRows& rows);
};
