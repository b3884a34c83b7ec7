// The pieces from which a reward such as "a random epic piece of equipment" is drawn.
#pragma once
#include "game/items/BaseEquipmentItemData.hpp"

struct EquipmentPointData {
    FIELD(float, point);  // weight of the piece in the draw
    FIELD(int, EquipmentID);
};

// Pieces of equipment to draw from, with their weights.
class RandomEquipmentData {
public:
    FIELD(std::vector<EquipmentPointData>, equipmentPointDatas);

    std::shared_ptr<BaseEquipmentItemData> GetRandom() const;

    void ParseData(const CSVRow& row);  // adds one row
};

// Random equipment of a grade, for any slot.
class RandomEquipmentTable {
public:
    FIELD(std::vector<RandomEquipmentData>, randomEquipments);  // one for each grade

    std::shared_ptr<BaseEquipmentItemData> GetRandom(GradeType grade) const;

    void ParseData(const CSVRows& rows);
};
