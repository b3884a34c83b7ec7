#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class AccessoryItem;

class RuneUserData : public BaseItem {  // its id is the grade, its branch the RuneType
public:
    KEYED("12", int64_t, idItemEquiped);  // of the piece around it, unique in its slot only; 0 or -1: free

    bool IsEquiped() const { return idItemEquiped > 0; }
    void AddEquipment(const AccessoryItem& piece);  // AccessoryItem::AddRune calls these
    void RemoveEquipment();
};

// The runes that the player owns, each with an itemId of its own. AccessoryItem::AddRune sets one into equipment.
class RuneRoamingData : public RoamingData<RuneRoamingData> {
public:
    KEYED("01", std::vector<std::shared_ptr<RuneUserData>>, runes);
    KEYED("02", int64_t, maxItemId);

    int GetQuantityRune(int grade, int runeType) const;                 // free or not
    std::shared_ptr<RuneUserData> GetRune(const BaseItem& item) const;  // this very one, or none

    // The caller saves.
    std::shared_ptr<RuneUserData> AddRune(const BaseItem& item);
    void RemoveRune(const BaseItem& item);
    void RemoveRune(const BaseItems& items);

    void Repair() override;
    void RefreshData() override;
};
