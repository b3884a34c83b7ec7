// The shop page for gem, gold or stamina packs.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/shop/pages/UIShopItem.hpp"

// One pack, on a card in the style of its currency.
struct COMPONENT_BASE(UIShopCurrencyItem, Component) {
    PART(UIShopItem, shopItem);
    CHILD(Image, bg);
    CHILD(SceneObject, firstTimeBonus);

    void SetData(std::shared_ptr<IShop> offer);
};

struct COMPONENT_BASE(UIShopCurrency, Component) {
    CHILD(SceneObject, uiShopItems);

    void SetAndRefreshGroupType(ShopTabType groupType);
};
