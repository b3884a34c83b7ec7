#include "game/ui/inventory/UIInventoryItem.hpp"

REGISTER(UIInventoryItem);

void UIInventoryItem::SetData(std::span<const std::shared_ptr<BaseItem>> items, const Action<UIBaseItem&>& onClick, int indexRow,
                              bool canShowBlack) {
    for (size_t i = 0; i < baseItems.size(); i++) {
        UIBaseItem& view = *baseItems[i];
        view.SetActive(i < items.size());
        if (i >= items.size()) continue;
        view.SetData(items[i]);
        view.Index = indexRow * cells + int(i);
        view.OnClick = onClick;
        view.UpdateColorBackground();
        if (canShowBlack) view.UpdateBlackColor();
        if (items[i]) view.SetSetQuantity(items[i]->quantity);  // shows 0 for a stack that is used up
    }
}
