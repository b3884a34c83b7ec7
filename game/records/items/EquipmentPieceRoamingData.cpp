/*
 * Counts fragments in one entry per grade and slot, created on first access, so even asking for a
 * count can add an empty entry.
 */
#include "game/records/items/EquipmentPieceRoamingData.hpp"

#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"

COUNTS_ITEMS(EquipmentPiece,
             [](int grade, int slot) { return PlayerSave().EquipmentPieceRoamingData().GetItem(grade, slot).quantity; });

EquipmentPieceUserData& EquipmentPieceRoamingData::GetItem(int gradeType, int equipmentType) {
    // Grade 3 and slot 2 give key 3002; slots must stay below 1000, or keys would collide.
    auto [entry, isNew] = items.try_emplace(gradeType * 1000 + equipmentType);
    if (isNew) {
        entry->second.gradeType = GradeType(gradeType);
        entry->second.equipmentType = EquipmentType(equipmentType);
    }
    return entry->second;
}

BaseItems EquipmentPieceRoamingData::GetAllItem() const {
    BaseItems all;
    for (const auto& [key, piece] : items) all.push_back(std::make_shared<BaseItem>(piece.GetBaseItem()));
    return all;
}
