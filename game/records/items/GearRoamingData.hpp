#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// How much equipment the player has room for, and which works of the blacksmith he knows.
class GearRoamingData : public RoamingData<GearRoamingData> {
public:
    KEYED("01", int, limitItemGear);
    KEYED("02", bool, isUnlockRefining);  // since a piece has reached its first further stat
    KEYED("03", bool, isUnlockPromote);   // since two of a kind were found

    bool CanExtendSlot() const;
    void ExtendSlot(int extend);  // the caller saves
    int GetItemCount() const;     // pieces that nobody wears: the others take no room
    bool CanGetItem(int quantity) const { return limitItemGear >= quantity + GetItemCount(); }

    void UnlockRefing();  // these save
    void UnlockPromote();
    void RefreshData() override;
};
