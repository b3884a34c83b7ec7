/*
 * Draws the equipment that a stage drops, from weights read out of the stage's row. A first draw
 * settles the number of pieces, then each piece gets its own draw of a grade, and
 * RandomEquipmentData picks the piece within that grade.
 */
#include "game/config/equipment/EquipmentDropData.hpp"

#include <fmt/format.h>

#include <numeric>

#include "game/config/BaseData.hpp"
#include "game/config/equipment/RandomEquipmentTable.hpp"
#include "game/core/MathUtility.hpp"

float EquipmentDropData::GetTotalPoint() const { return std::accumulate(rateGrades.begin(), rateGrades.end(), 0.f); }

// A grade beyond the list counts as not dropped, as do all grades while the list is still empty.
bool EquipmentDropData::HasGradeType(GradeType grade) const {
    return size_t(grade) < rateGrades.size() && rateGrades[size_t(grade)] > 0;
}

BaseEquipments EquipmentDropData::GetRandomEquipment() const {
    BaseEquipments equipments;
    // The drawn index is one less than the number of pieces, hence >= 0: index 0 makes one pass,
    // index 2 makes three. A grade that yields no piece is skipped, so the result can be shorter.
    for (int count = MathUtility::GetRandomPoint(rateCounts); count >= 0; count--)
        if (auto piece = BaseData::Instance().RandomEquipmentData().GetRandom(GradeType(MathUtility::GetRandomPoint(rateGrades))))
            equipments.push_back(std::move(piece));
    return equipments;
}

void EquipmentDropData::ParseData(const CSVRow& row, int counts) {
    rateGrades.clear();
    rateCounts.clear();
    // The drawn index is cast straight to a grade, so the weights must stand in the order of the
    // enum's values, without None.
    for (GradeType grade : ValuesOf<GradeType>())
        if (grade != GradeType::None) rateGrades.push_back(ParseDataToFloat(row, "Equipment" + NameOf(grade)));
    for (int i = 0; i < counts; i++) rateCounts.push_back(ParseDataToFloat(row, fmt::format("EquipmentQuantity{}", i)));
}
