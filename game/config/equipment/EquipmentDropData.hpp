#pragma once
#include "game/items/BaseEquipmentItemData.hpp"

// The equipment that a farm stage drops.
class EquipmentDropData {
public:
    FIELD(std::vector<float>, rateGrades);  // weights, by grade
    FIELD(std::vector<float>, rateCounts);  // of one piece, of two ...

    float GetTotalPoint() const;  // 0: it drops none
    bool HasGradeType(GradeType grade) const;
    BaseEquipments GetRandomEquipment() const;

    // "EquipmentCommon" ... "EquipmentUltimate", "EquipmentQuantity0" ...
    void ParseData(const CSVRow& row, int counts);
};
