#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class AccessoryItem;

class RuneUserData : public BaseItem {  // id is the grade, branchType the RuneType
public:
    KEYED("12", int64_t, idItemEquiped);  // itemId of the equipment with this rune, unique only within its slot; 0 or -1: none

    bool IsEquiped() const { return idItemEquiped > 0; }
    void AddEquipment(const AccessoryItem& piece);  // called by AccessoryItem::AddRune, which also records the rune in the piece
    void RemoveEquipment();
};

// The runes that the player owns, each with its own itemId. AccessoryItem::AddRune puts one into equipment.
class RuneRoamingData : public RoamingData<RuneRoamingData> {
public:
    KEYED("01", std::vector<std::shared_ptr<RuneUserData>>, runes);
    KEYED("02", int64_t, maxItemId);

    int GetQuantityRune(int grade, int runeType) const;                 // number of these runes, including those in equipment
    std::shared_ptr<RuneUserData> GetRune(const BaseItem& item) const;  // by itemId; null if it is not owned

    // These operations do not save the record; the caller does.
    std::shared_ptr<RuneUserData> AddRune(const BaseItem& item);
    void RemoveRune(const BaseItem& item);
    void RemoveRune(const BaseItems& items);

    void Repair() override;
    void RefreshData() override;
};
