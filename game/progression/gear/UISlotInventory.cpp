/*
 * Reads both numbers from the save on each Refresh; between calls the label keeps its last text.
 */
#include "game/progression/gear/UISlotInventory.hpp"

#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"

REGISTER(UISlotInventory);

void UISlotInventory::Refresh() {
    const GearRoamingData& gear = PlayerSave().GearRoamingData();
    text->SetText(fmt::format("{}/{}", gear.GetItemCount(), gear.limitItemGear));
}
