#pragma once
#include "game/items/AccessoryItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The player's equipment for one slot.
struct ListAccessoryItem {
    KEYED("00", AccessoryItems, accessories);  // pieces in the order of acquisition
    KEYED("01", int64_t, maxItemId);           // the last itemId that was assigned
};

// The equipment that the player owns. Each piece stores the hero who wears it; if several pieces for a slot name the same hero,
// the first one counts. Queries return copies of lists, so callers may change equipment while iterating. Pieces of unknown
// kinds stay in the save, but no query returns them.
class AccessoryRoamingData : public RoamingData<AccessoryRoamingData> {
public:
    using Lists = std::map<int, ListAccessoryItem>;
    KEYED("00", Lists, accessories);       // the key is 70000 + slot
    KEYED("09", bool, isParseNewSubStat);  // whether pieces from old versions have got their sub-stats and sockets

    // `hero`: who wears the pieces to return; None for pieces that nobody wears, All for all pieces.
    AccessoryItems GetEquipments(EquipmentType slot, UnitType hero = UnitType::All) const;
    AccessoryItems GetEquipments(UnitType hero = UnitType::All) const;  // equipment for all slots
    AccessoryItems GetEquipments(const BaseItem& item) const;           // pieces of the same kind as `item`
    AccessoryItems GetEquipmentsFilter(EquipmentType slot, UnitType hero = UnitType::All) const;  // by the inventory's filter
    // Returns the owned piece with the same id and itemId; null if the player does not have it.
    std::shared_ptr<AccessoryItem> GetEquipment(const BaseItem& item) const;
    std::shared_ptr<AccessoryItem> GetEquipmentEquiped(EquipmentType slot, UnitType hero) const;
    AccessoryItems GetEquipmentEquiped(UnitType hero) const;  // what the hero wears: at most one piece for each slot
    int GetNumberEquipedSet(UnitType hero, int setId) const;
    AccessoryItems GetComsumable(ItemType itemType, int branchType) const;  // consumable equipment; none exists yet
    int GetGradeCache(GradeType gradeType) const;                           // the number of pieces of that grade

    // Puts the piece on the hero, and takes off the previous one. If hero is None, takes the piece off. Saves the record.
    void Equip(AccessoryItem& piece, UnitType hero);

    // These operations do not save the record; the caller does.
    void AddAccessory(const std::shared_ptr<AccessoryItem>& piece);        // adds the piece, and gives it a new itemId
    std::shared_ptr<AccessoryItem> RemoveAccessory(const BaseItem& item);  // removes its runes, too; null if it is not owned
    void RemoveallAccessory();

    void Repair() override;
    void RefreshData() override;

private:
    template <class Test> void Collect(AccessoryItems& found, EquipmentType slot, Test test) const;
};
