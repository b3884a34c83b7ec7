// The frame behind the piece on the anvil, which depends on the piece's slot.
#pragma once
#include "engine/ui/Image.hpp"
#include "game/items/AccessoryItem.hpp"

struct COMPONENT_BASE(UIBlacksmithIconBackground, Component) {
    CHILD(Image, backgroundIcon);
    FIELD(SpriteRef, bgIconWeapon);
    FIELD(SpriteRef, bgIcon_Helm);
    FIELD(SpriteRef, bgIcon_armor_Boots);  // for armor, boots and capes
    FIELD(SpriteRef, bgIcon_ring_amulet);

    void SetData(const AccessoryItem* item);
};
