#pragma once
#include "game/items/BaseItem.hpp"

// An item as the game server sends it.
struct BaseItemParse {
    KEYED("id", int, Id);
    KEYED("quantity", int, Quantity);
    KEYED("type", ItemType, Type);
    KEYED("item_id", int, ItemId);
    KEYED("branch_type", int, BranchType);

    std::shared_ptr<BaseItem> GetBaseItem() const { return std::make_shared<BaseItem>(Id, Quantity, Type, 0, BranchType); }
    static BaseItems GetBaseItems(const std::vector<BaseItemParse>& parsed) {
        BaseItems items;
        for (const BaseItemParse& item : parsed) items.push_back(item.GetBaseItem());
        return items;
    }
    // A gift must neither take items away nor overflow the wallet.
    bool CheckReply() const { return Quantity >= 0 && Quantity <= 100'000'000 && !NameOf(Type).empty(); }
};
