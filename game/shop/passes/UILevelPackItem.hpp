// A step of a pass as a plain row: its level, and its rewards in frames. Template: UI/Shop/LevelPackItem.
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT_BASE(UILevelPackItem, CellView) {
    CHILD(Label, textLevel);
    CHILD(UIBaseItem, itemFree);
    CHILD(UIBaseItems, itemPaids);

    void SetData(const BattlePassItemData& step);
};
