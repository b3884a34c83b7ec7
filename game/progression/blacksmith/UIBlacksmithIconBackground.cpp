/*
 * Chooses the frame's sprite by the slot of the given piece and hides the frame when there is
 * none; amulets and rings share a sprite, and slots not named in the switch get the armor one.
 */
#include "game/progression/blacksmith/UIBlacksmithIconBackground.hpp"

REGISTER(UIBlacksmithIconBackground);

void UIBlacksmithIconBackground::SetData(const AccessoryItem* item) {
    backgroundIcon->SetActive(item);
    if (!item) return;
    switch (item->EquipmentType()) {
        case EquipmentType::Weapon: return backgroundIcon->SetSprite(bgIconWeapon);
        case EquipmentType::Helm: return backgroundIcon->SetSprite(bgIcon_Helm);
        case EquipmentType::Amulet:
        case EquipmentType::Rings: return backgroundIcon->SetSprite(bgIcon_ring_amulet);
        default: return backgroundIcon->SetSprite(bgIcon_armor_Boots);
    }
}
