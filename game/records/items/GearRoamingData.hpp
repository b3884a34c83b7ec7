#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// The size of the inventory, and which of the blacksmith's services are unlocked.
class GearRoamingData : public RoamingData<GearRoamingData> {
public:
    KEYED("01", int, limitItemGear);      // number of slots for equipment
    KEYED("02", bool, isUnlockRefining);  // unlocked by the first piece with an active sub-stat
    KEYED("03", bool, isUnlockPromote);   // unlocked by the first two pieces of the same kind

    bool CanExtendSlot() const;
    void ExtendSlot(int extend);  // does not save
    int GetItemCount() const;     // number of pieces that nobody wears; worn ones take up no slot
    bool CanGetItem(int quantity) const { return limitItemGear >= quantity + GetItemCount(); }

    void UnlockRefing();  // UnlockRefing and UnlockPromote save the record
    void UnlockPromote();
    void RefreshData() override;
};
