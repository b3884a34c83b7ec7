#pragma once
#include "game/items/BaseEquipmentItemData.hpp"

// The equipment that a farm stage drops.
class EquipmentDropData {
public:
    FIELD(std::vector<float>, rateGrades);  // weight of each grade
    FIELD(std::vector<float>, rateCounts);  // weights of one piece, two pieces ...

    float GetTotalPoint() const;  // sum of rateGrades; 0: nothing drops
    bool HasGradeType(GradeType grade) const;
    BaseEquipments GetRandomEquipment() const;

    // Reads the columns "EquipmentCommon" ... "EquipmentUltimate", "EquipmentQuantity0" ...
    void ParseData(const CSVRow& row, int counts);
};
