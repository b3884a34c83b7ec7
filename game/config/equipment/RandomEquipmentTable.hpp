#pragma once
#include "game/items/BaseEquipmentItemData.hpp"

struct EquipmentPointData {
    FIELD(float, point);  // weight
    FIELD(int, EquipmentID);
};

// Pieces of equipment with their weights for a random pick.
class RandomEquipmentData {
public:
    FIELD(std::vector<EquipmentPointData>, equipmentPointDatas);

    std::shared_ptr<BaseEquipmentItemData> GetRandom() const;

    void ParseData(const CSVRow& row);  // adds one
};

// Any piece of a grade.
class RandomEquipmentTable {
public:
    FIELD(std::vector<RandomEquipmentData>, randomEquipments);  // by grade

    std::shared_ptr<BaseEquipmentItemData> GetRandom(GradeType grade) const;

    void ParseData(const CSVRows& rows);
};
