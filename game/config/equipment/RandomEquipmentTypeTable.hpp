#pragma once
#include "game/config/equipment/RandomEquipmentTable.hpp"

// Random equipment of a grade, for a given slot.
class RandomEquipmentTypeTable {
public:
    FIELD(std::vector<std::vector<RandomEquipmentData>>, randomEquipments);  // one for each grade and slot

    std::shared_ptr<BaseEquipmentItemData> GetRandom(GradeType grade, EquipmentType slot) const;

    void ParseData(const CSVRows& rows);
};
