#pragma once
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct EquipmentPieceUserData {
    KEYED("00", GradeType, gradeType);
    KEYED("01", EquipmentType, equipmentType);  // None: of any slot
    KEYED("02", int, quantity);

    BaseItem GetBaseItem() const { return {int(gradeType), quantity, ItemType::EquipmentPiece, 0, int(equipmentType)}; }
};

// The pieces from which equipment is put together, counted by grade and slot. As items they have the grade as their id and
// the slot as their branch.
class EquipmentPieceRoamingData : public RoamingData<EquipmentPieceRoamingData> {
public:
    using Items = std::map<int, EquipmentPieceUserData>;
    KEYED("00", Items, items);  // by grade * 1000 + slot

    EquipmentPieceUserData& GetItem(int gradeType, int equipmentType);
    EquipmentPieceUserData& GetItem(const BaseItem& item) { return GetItem(item.id, item.branchType); }
    void AddItem(const BaseItem& item) { GetItem(item).quantity += item.quantity; }  // a negative quantity pays
    BaseItems GetAllItem() const;
};
