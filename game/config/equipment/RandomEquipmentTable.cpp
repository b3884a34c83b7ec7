/*
 * Draws a random piece of equipment of a given grade. ParseData sorts the rows of the sheet into
 * one weighted list for each grade; GetRandom picks the list, draws a place in it and has
 * AccessoryData look up the piece by its id. The content check makes sure that each list has
 * entries and that they are of its grade.
 */
#include "game/config/equipment/RandomEquipmentTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/MathUtility.hpp"

SHEETS(RandomEquipmentTable, ParseData, "Rates");

std::shared_ptr<BaseEquipmentItemData> RandomEquipmentData::GetRandom() const {
    // A grade without rows has nothing to draw from, so callers must be ready for null.
    if (equipmentPointDatas.empty()) return nullptr;
    int place = MathUtility::GetRandomPoint(equipmentPointDatas, &EquipmentPointData::point);
    return BaseData::Instance().AccessoryData().GetEquipment(equipmentPointDatas[size_t(place)].EquipmentID);
}

void RandomEquipmentData::ParseData(const CSVRow& row) {
    equipmentPointDatas.push_back({float(ParseDataToInt(row, "rate")), ParseDataToInt(row, "id")});
}

std::shared_ptr<BaseEquipmentItemData> RandomEquipmentTable::GetRandom(GradeType grade) const {
    // Before ParseData has run the list is empty, and this gives null instead of reading past its
    // end.
    return size_t(grade) < randomEquipments.size() ? randomEquipments[size_t(grade)].GetRandom() : nullptr;
}

void RandomEquipmentTable::ParseData(const CSVRows& rows) {
    // Replaces all lists, since the rows below are appended and a second load would otherwise
    // double them.
    randomEquipments.assign(size_t(GradeType::Ultimate) + 1, {});
    // The leading :: reaches the free function that reads an enum, which the member ParseData
    // hides here. A grade above Ultimate makes at() throw.
    for (const CSVRow& row : rows) randomEquipments.at(size_t(::ParseData<GradeType>(row, "rarity"))).ParseData(row);
}

CONTENT_CHECK([] {
    const auto& grades = BaseData::Instance().RandomEquipmentData().randomEquipments;
    for (size_t grade = 0; grade < grades.size(); grade++) {
        const std::string& name = NameOf(GradeType(grade));
        if (grades[grade].equipmentPointDatas.empty()) Log::Error("Data/RandomEquipmentData: there is nothing {}", name);
        for (const EquipmentPointData& each : grades[grade].equipmentPointDatas) {
            auto piece = BaseData::Instance().AccessoryData().GetEquipment(each.EquipmentID);
            // The place in the outer list is the grade, so a piece of another grade would be
            // handed out under the wrong one.
            if (!piece || size_t(piece->gradeType) != grade)
                Log::Error("Data/RandomEquipmentData: {} is no {} equipment", each.EquipmentID, name);
        }
    }
});
