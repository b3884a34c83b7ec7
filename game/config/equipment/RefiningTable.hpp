// The cost of refining sub-stats, by grade.
#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

struct RefiningItemData {
    FIELD(GradeType, gradeType);
    FIELD(BaseItems, baseItems);  // cost of one step: magic dust and gold
};

class RefiningTable {
public:
    FIELD(std::vector<RefiningItemData>, refinings);

    const RefiningItemData* GetRefining(GradeType grade) const;

    void ParseData(const CSVRows& rows);  // reads the sheet's only row, which has columns for each grade
};
