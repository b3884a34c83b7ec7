#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// The cost of reforging a piece's sub-stats, by the number of locked ones.
struct ReforgeItemLockData {
    FIELD(int, substatLock);
    FIELD(BaseItems, baseItems);  // cost of reforging once: reforging stones and gold
};

class ReforgeItemData {
public:
    FIELD(GradeType, gradeType);
    FIELD(std::vector<std::shared_ptr<ReforgeItemLockData>>, itemLockDatas);

    ReforgeItemLockData& GetOrCreateItemLock(int substatLock);

    void ParseData(const CSVRow& row);
};

class ReforgeTable {
public:
    FIELD(std::vector<std::shared_ptr<ReforgeItemData>>, reforges);

    ReforgeItemData& GetReforge(GradeType grade);                      // adds an empty row for a missing grade
    const BaseItems& GetItemSpent(GradeType grade, int substatLock) {  // empty if the table lacks this cost
        return GetReforge(grade).GetOrCreateItemLock(substatLock).baseItems;
    }

    void ParseData(const CSVRows& rows);
};
