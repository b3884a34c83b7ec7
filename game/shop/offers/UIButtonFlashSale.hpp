// The label on a button that opens an offer (UI/Menu/MenuOffer): its title, its extra value in percent and a countdown.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIButtonFlashSale, Component) {
    CHILD(Label, textName);
    FIELD(Ref<Label>, textProfit);  // optional
    CHILD(UITimeRemain, timeRemain);

    // keyName: key of the title in content/Texts/*/shop.txt. profit: the extra value in percent; 0 hides it. seconds: the
    // time left.
    void SetData(const std::string& keyName, int profit, int64_t seconds);
    void SetData(ShopTabType featuredPack);
};
