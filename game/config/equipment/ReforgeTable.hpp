#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// What it costs to reforge the sub-stats of a piece while some of them are locked.
struct ReforgeItemLockData {
    FIELD(int, substatLock);
    FIELD(BaseItems, baseItems);  // reforging stones, gold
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

    ReforgeItemData& GetReforge(GradeType grade);                      // an empty row is added for a missing grade
    const BaseItems& GetItemSpent(GradeType grade, int substatLock) {  // empty for a missing pair, which does not mean free
        return GetReforge(grade).GetOrCreateItemLock(substatLock).baseItems;
    }

    void ParseData(const CSVRows& rows);
};
