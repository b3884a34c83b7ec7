// The face of a button that leads to an offer (UI/Menu/MenuOffer): its title, its profit and a count-down.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIButtonFlashSale, Component) {
    CHILD(Label, textName);
    FIELD(Ref<Label>, textProfit);  // optional
    CHILD(UITimeRemain, timeRemain);

    // A key of the texts' tab "shop", the percent that the offer is worth more than its price (0: not told), the time left.
    void SetData(const std::string& keyName, int profit, int64_t seconds);
    void SetData(ShopTabType featuredPack);
};
