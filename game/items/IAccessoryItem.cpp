/*
 * Reads the fields of a definition, and shows its grade in colour.
 */
#include "game/items/IAccessoryItem.hpp"

#include "game/items/DataUtility.hpp"

std::string IAccessoryItem::GradeName() const { return DataUtility::GetString(gradeType); }

void IAccessoryItem::ParseData(const CSVRow& row) {
    BaseItem::ParseData(row);
    // The leading :: is needed, because the member ParseData hides the global template.
    gradeType = ::ParseData<GradeType>(row, "rarity");
}
