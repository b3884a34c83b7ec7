// An amount of one item beside its icon, such as a price.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/items/BaseItem.hpp"

struct COMPONENT_BASE(UIQuantityResource, Component) {
    CHILD(Image, imageIcon);
    CHILD(Label, textQuantity);

    void SetData(const BaseItem& cost, bool isFull);  // isFull: also shows the amount that the player has, as in 12/50
    void SetData(int quantity) { textQuantity->SetText(std::to_string(quantity)); }  // leaves the icon as it is
};
