/*
 * Reads one equipment definition from a row of a design sheet, sorts its set id into two ranges
 * and looks up its name.
 */
#include "game/items/BaseEquipmentItemData.hpp"

#include <fmt/format.h>

#include "game/config/ConfigConstants.hpp"
#include "game/core/text/GameLocalize.hpp"

// Id 0 passes neither test, and the limit itself already counts as a normal set.
bool BaseEquipmentItemData::IsProSet() const { return set >= 1 && set < ConfigConstants::LimitNumberSetPro; }
bool BaseEquipmentItemData::IsNormalSet() const { return set >= ConfigConstants::LimitNumberSetPro; }

std::string BaseEquipmentItemData::Name() const { return GameLocalize::GetTextTab(name, "equipment"); }

void BaseEquipmentItemData::ParseData(const CSVRow& row) {
    id = ParseDataToInt(row, "id");
    quantity = 1;
    type = ItemType::Equipment;
    branchType = int(::ParseData<::EquipmentType>(row, "type"));
    gradeType = ::ParseData<GradeType>(row, "rarity");
    name = ParseDataToString(row, "name");
    weaponType = ::ParseData<WeaponType>(row, "class");
    mainStat.ParseData(row);
    set = ParseDataToInt(row, "set");
    upgrade = ParseDataToFloat(row, "upgrade");
    // Cleared first, so that parsing again leaves five entries, from promote_0 to promote_4.
    promotes.clear();
    for (int star = 0; star < 5; star++) promotes.push_back(ParseDataToFloat(row, fmt::format("promote_{}", star)));
}
