/*
 * Draws a random piece of equipment for a given grade and slot. The lists form a grid, indexed
 * first by grade and then by slot, and each cell is a RandomEquipmentData that does the weighted
 * draw itself. The content check walks the whole grid and compares each piece with the cell that
 * it stands in.
 */
#include "game/config/equipment/RandomEquipmentTypeTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

SHEETS(RandomEquipmentTypeTable, ParseData, "Rates");

// The grid's size follows from the highest grade and slot. An enum value added after Ultimate or
// Capes needs a change here, or its rows make at() throw.
constexpr size_t grades = size_t(GradeType::Ultimate) + 1, slots = size_t(EquipmentType::Capes) + 1;

std::shared_ptr<BaseEquipmentItemData> RandomEquipmentTypeTable::GetRandom(GradeType grade, EquipmentType slot) const {
    // The grade is compared with the actual size, which is 0 before loading. The constant is
    // enough for the slot, as ParseData gives each grade that many lists.
    if (size_t(grade) >= randomEquipments.size() || size_t(slot) >= slots) return nullptr;
    return randomEquipments[size_t(grade)][size_t(slot)].GetRandom();
}

void RandomEquipmentTypeTable::ParseData(const CSVRows& rows) {
    // Creates all cells up front, so that a pair without rows is an empty list, from which
    // GetRandom returns null.
    randomEquipments.assign(grades, std::vector<::RandomEquipmentData>(slots));
    for (const CSVRow& row : rows)
        randomEquipments.at(size_t(::ParseData<GradeType>(row, "rarity")))
            .at(size_t(::ParseData<EquipmentType>(row, "type")))
            .ParseData(row);
}

CONTENT_CHECK([] {
    const RandomEquipmentTypeTable& table = BaseData::Instance().RandomEquipmentTypeData();
    for (size_t grade = 0; grade < grades; grade++)
        for (size_t slot = 0; slot < slots; slot++) {
            std::string kind = NameOf(GradeType(grade)) + " " + NameOf(EquipmentType(slot));
            const auto& choice = table.randomEquipments.at(grade).at(slot).equipmentPointDatas;
            if (choice.empty()) Log::Error("Data/RandomEquipmentTypeData: there are no {}", kind);
            for (const EquipmentPointData& each : choice) {
                auto piece = BaseData::Instance().AccessoryData().GetEquipment(each.EquipmentID);
                // The test for null must stay first, as the other two read the piece.
                if (!piece || size_t(piece->gradeType) != grade || size_t(piece->branchType) != slot)
                    Log::Error("Data/RandomEquipmentTypeData: {} is not one of {}", each.EquipmentID, kind);
            }
        }
});
