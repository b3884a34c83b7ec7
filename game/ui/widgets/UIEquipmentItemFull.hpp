// A piece of equipment in all its glory: large, and without a frame round it.
#pragma once
#include "engine/ui/Image.hpp"
#include "game/items/BaseItem.hpp"

COMPONENT_BASE(UIEquipmentItemFull, Component) {
    CHILD(Image, icon);

    void SetData(const BaseItem& item) { icon->SetSprite(item.IconFull()); }
};
