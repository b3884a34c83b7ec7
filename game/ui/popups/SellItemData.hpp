// Payload of PopupSellItem, which asks whether to sell or smelt one item. The caller's action sells or smelts it.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/SellType.hpp"

struct SellItemData {
    std::shared_ptr<BaseItem> item;
    Action<> actionYes;
    SellType sellType = SellType::Sell;
};
