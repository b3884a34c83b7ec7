/*
 * Fills one row of the grid: each view gets its item, the click handler, its background and its
 * quantity.
 */
#include "game/ui/inventory/UIInventoryItem.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIInventoryItem);

void UIInventoryItem::SetData(std::span<const std::shared_ptr<BaseItem>> items, const Action<UIBaseItem&>& onClick, int indexRow,
                              bool canShowBlack) {
    FillCells(baseItems, items.size(), [&](UIBaseItem& view, size_t i) {
        view.SetData(items[i]);
        // Index in the whole list: view 3 of row 2 gets 2 * 5 + 3 = 13.
        view.Index = indexRow * cells + int(i);
        view.OnClick = onClick;
        view.UpdateColorBackground();
        if (canShowBlack) view.UpdateBlackColor();
        if (items[i]) view.SetSetQuantity(items[i]->quantity);  // shows 0 for a stack that is used up
    });
}
