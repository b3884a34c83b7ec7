#pragma once
#include "game/config/equipment/RandomEquipmentTable.hpp"

// Any piece of a grade for one slot.
class RandomEquipmentTypeTable {
public:
    FIELD(std::vector<std::vector<RandomEquipmentData>>, randomEquipments);  // by grade and slot

    std::shared_ptr<BaseEquipmentItemData> GetRandom(GradeType grade, EquipmentType slot) const;

    void ParseData(const CSVRows& rows);
};
