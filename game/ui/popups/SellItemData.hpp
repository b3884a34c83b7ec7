// The question whether one item is to be sold or smelted. The action does it.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

ENUM(SellType, Sell, Smelt)

struct SellItemData {
    std::shared_ptr<BaseItem> item;
    Action<> actionYes;
    SellType sellType = SellType::Sell;
};
