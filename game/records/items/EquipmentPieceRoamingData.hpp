// Fragments from which players assemble equipment.
#pragma once
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct EquipmentPieceUserData {
    KEYED("00", GradeType, gradeType);
    KEYED("01", EquipmentType, equipmentType);  // None: fragments for any slot
    KEYED("02", int, quantity);

    BaseItem GetBaseItem() const { return {int(gradeType), quantity, ItemType::EquipmentPiece, 0, int(equipmentType)}; }
};

// The fragments that the player owns, counted by grade and slot. As items, their id is the grade and their branch is the slot.
class EquipmentPieceRoamingData : public RoamingData<EquipmentPieceRoamingData> {
public:
    using Items = std::map<int, EquipmentPieceUserData>;
    KEYED("00", Items, items);  // the key is grade * 1000 + slot

    EquipmentPieceUserData& GetItem(int gradeType, int equipmentType);
    EquipmentPieceUserData& GetItem(const BaseItem& item) { return GetItem(item.id, item.branchType); }
    void AddItem(const BaseItem& item) { GetItem(item).quantity += item.quantity; }  // a negative quantity takes away
    BaseItems GetAllItem() const;
};
