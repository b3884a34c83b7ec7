#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

struct RefiningItemData {
    FIELD(GradeType, gradeType);
    FIELD(BaseItems, baseItems);  // of one step: magic dust, gold
};

class RefiningTable {
public:
    FIELD(std::vector<RefiningItemData>, refinings);

    const RefiningItemData* GetRefining(GradeType grade) const;

    void ParseData(const CSVRows& rows);  // one line
};
