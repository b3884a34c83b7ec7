#pragma once
#include "game/items/AccessoryItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The pieces for one slot.
struct ListAccessoryItem {
    KEYED("00", AccessoryItems, accessories);  // in the order in which they came
    KEYED("01", int64_t, maxItemId);           // the last that was given out
};

// The equipment that the player owns. A piece knows who wears it; the first in its slot that names a hero is what he wears.
// Answers are the caller's own lists: they may be walked while pieces change hands. Pieces of kinds that the tables lack stay
// in the save, and are in no answer.
class AccessoryRoamingData : public RoamingData<AccessoryRoamingData> {
public:
    using Lists = std::map<int, ListAccessoryItem>;
    KEYED("00", Lists, accessories);       // by 70000 + slot
    KEYED("09", bool, isParseNewSubStat);  // older stats have been rolled again

    // Of hero None, nobody wears them; All: whoever does.
    AccessoryItems GetEquipments(EquipmentType slot, UnitType hero = UnitType::All) const;
    AccessoryItems GetEquipments(UnitType hero = UnitType::All) const;                            // of all slots
    AccessoryItems GetEquipments(const BaseItem& item) const;                                     // of the same kind
    AccessoryItems GetEquipmentsFilter(EquipmentType slot, UnitType hero = UnitType::All) const;  // that the inventory shows
    std::shared_ptr<AccessoryItem> GetEquipment(const BaseItem& item) const;                      // this very piece, or none
    std::shared_ptr<AccessoryItem> GetEquipmentEquiped(EquipmentType slot, UnitType hero) const;
    AccessoryItems GetEquipmentEquiped(UnitType hero) const;  // at most one of each slot
    int GetNumberEquipedSet(UnitType hero, int setId) const;
    AccessoryItems GetComsumable(ItemType itemType, int branchType) const;  // pieces that are used up; there are none yet
    int GetGradeCache(GradeType gradeType) const;                           // how many pieces of that grade

    // The hero puts it on in place of what he wore there; None: its owner takes it off. Saves, and everybody hears of it.
    void Equip(AccessoryItem& piece, UnitType hero);

    // The caller saves.
    void AddAccessory(const std::shared_ptr<AccessoryItem>& piece);        // gives it its itemId
    std::shared_ptr<AccessoryItem> RemoveAccessory(const BaseItem& item);  // with its runes; none when it was not there
    void RemoveallAccessory();

    void Repair() override;
    void RefreshData() override;

private:
    template <class Test> void Collect(AccessoryItems& found, EquipmentType slot, Test test) const;
};
