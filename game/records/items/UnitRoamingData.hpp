#pragma once
#include "game/items/UnitUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The player's heroes.
class UnitRoamingData : public RoamingData<UnitRoamingData> {
public:
    using MapUnit = std::map<UnitType, std::shared_ptr<UnitUserData>>;
    KEYED("00", MapUnit, mapUnit);

    const std::shared_ptr<UnitUserData>& GetUnit(UnitType unitType);  // creates a missing hero: locked, at level 0
    bool IsUnlockHero(UnitType unitType) const;
    std::vector<UnitType> GetUnitUnlock() const;
    UnitType GetUnitAwaited() const;  // the next hero to join in the campaign; None when all have joined
    void UnlockUnit(UnitType unitType);
    void CheckAndUnlockDavadezu();  // unlocks the awaited hero if the player has won the stage for it
    void ShowNotiSkin(UnitType unitType) { GetUnit(unitType)->SetShowNotiSkin(true); }
    void RefreshData() override;
};
