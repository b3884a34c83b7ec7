/*
 * Reads a rune's definition from one table row, the grade first because the id is derived from it.
 */
#include "game/items/BaseRuneItemData.hpp"

void BaseRuneItemData::ParseData(const CSVRow& row) {
    gradeType = ::ParseData<GradeType>(row, "rarity");
    id = int(gradeType);
    quantity = 1;
    type = ItemType::Rune;
    branchType = int(::ParseData<::RuneType>(row, "rune_type"));
    stat.ParseData(row);
}
