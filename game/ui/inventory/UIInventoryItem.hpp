// One row of the inventory grid.
#pragma once
#include <span>

#include "engine/ui/RecyclingList.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIInventoryItem, CellView) {
    static constexpr int cells = 5;
    FIELD(std::vector<Ref<UIBaseItem>>, baseItems);

    // Shows one item in each view; null is an empty cell. Views beyond the end of the list are hidden.
    void SetData(std::span<const std::shared_ptr<BaseItem>> items, const Action<UIBaseItem&>& onClick, int indexRow,
                 bool canShowBlack);
};
