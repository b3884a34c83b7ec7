// Label with a price.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/items/BaseItem.hpp"

struct COMPONENT_BASE(UIQuantityResource, Component) {
    CHILD(Image, imageIcon);
    CHILD(Label, textQuantity);

    void SetData(const BaseItem& cost, bool isFull);                                 // also how much of it the player has: 12/50
    void SetData(int quantity) { textQuantity->SetText(std::to_string(quantity)); }  // keeps its icon
};
