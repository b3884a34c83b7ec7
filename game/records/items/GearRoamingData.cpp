/*
 * Tracks how many equipment slots the player has, counts the pieces that fill them, and stores
 * which services are unlocked.
 */
#include "game/records/items/GearRoamingData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/GearTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"

bool GearRoamingData::CanExtendSlot() const { return limitItemGear < BaseData::Instance().GearData().limitSlot; }
void GearRoamingData::ExtendSlot(int extend) {
    // Once the configured limit is reached, this does nothing.
    if (CanExtendSlot()) limitItemGear += extend;
}
int GearRoamingData::GetItemCount() const {
    return int(PlayerSave().AccessoryRoamingData().GetEquipments(UnitType::None).size());
}

void GearRoamingData::UnlockRefing() {
    isUnlockRefining = true;
    SaveData(false, false);
}
void GearRoamingData::UnlockPromote() {
    isUnlockPromote = true;
    SaveData(false, false);
}

void GearRoamingData::RefreshData() {
    // 0 means that the size was never set; a size already stored stays, even if the configured
    // start number changes.
    if (limitItemGear == 0) limitItemGear = ConfigConstants::Instance().StartNumberSlotItemGear;
}
