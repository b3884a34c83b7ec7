#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// The size of the inventory, and which services of the blacksmith are unlocked.
class GearRoamingData : public RoamingData<GearRoamingData> {
public:
    KEYED("01", int, limitItemGear);
    KEYED("02", bool, isUnlockRefining);  // by the first piece that gets an additional stat
    KEYED("03", bool, isUnlockPromote);   // by the first two pieces of the same kind

    bool CanExtendSlot() const;
    void ExtendSlot(int extend);  // the caller saves
    int GetItemCount() const;     // pieces that nobody wears: the others take no room
    bool CanGetItem(int quantity) const { return limitItemGear >= quantity + GetItemCount(); }

    void UnlockRefing();  // these save
    void UnlockPromote();
    void RefreshData() override;
};
