/*
 * Looks slot by slot for a stronger piece that nobody wears and puts it on the hero. Dress asks
 * FindBetter about each slot, swaps the pieces and posts one event for each swap. The events about
 * the hero as a whole and the save follow once, after the last slot.
 */
#include "game/progression/gear/AutoEquip.hpp"

#include "game/core/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Set 1 is preferred to any main stat.
static bool IsPreferredSet(const AccessoryItem& piece) { return piece.GetLocalData().set == 1; }

std::shared_ptr<AccessoryItem> AutoEquip::FindBetter(UnitType hero, EquipmentType slot) {
    const AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    std::shared_ptr<AccessoryItem> worn = owned.GetEquipmentEquiped(slot, hero), best = worn;
    // A worn piece of set 1 stays, even if another of that set has a higher main stat.
    if (worn && IsPreferredSet(*worn)) return nullptr;
    for (const auto& piece : owned.GetEquipments(slot, UnitType::None)) {
        if (!DataUtility::CanEquip(piece->GetLocalData().weaponType, hero)) continue;
        // The first wearable piece of set 1 ends the search.
        if (IsPreferredSet(*piece)) return piece;
        // The comparison is strict, so a tie keeps the worn piece: against 120, another 120 is
        // passed over and 121 is taken.
        if (!best || piece->mainStats.ValuePromote() > best->mainStats.ValuePromote()) best = piece;
    }
    return best == worn ? nullptr : best;
}

bool AutoEquip::Dress(UnitType hero) {
    AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    bool isChanged = false;
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) {
        std::shared_ptr<AccessoryItem> better = FindBetter(hero, slot);
        if (!better) continue;
        std::shared_ptr<AccessoryItem> worn = owned.GetEquipmentEquiped(slot, hero);
        NotificationManager::Instance()->SetDataStat(hero, worn.get(), better.get());
        if (worn) worn->SetHeroEquipment(UnitType::None);
        better->SetHeroEquipment(hero);
        PostEvent(nullptr, EventID::EquipmentHero, better);
        isChanged = true;
    }
    if (!isChanged) return false;
    PostEvent(nullptr, EventID::ChangeEquipmentHero, hero);
    PostEvent(nullptr, EventID::HeroEquipWeaponSet);
    owned.SaveData(false, false);
    return true;
}
