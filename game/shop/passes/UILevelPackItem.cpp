// A step of a pass as a plain row: its level, and its rewards in item frames.
#include "engine/ui/RecyclingList.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

COMPONENT(UILevelPackItem, CellView) {
    CHILD(Label, textLevel);
    CHILD(UIBaseItem, itemFree);
    CHILD(UIBaseItems, itemPaids);

    void SetData(const BattlePassItemData& step) {
        textLevel->SetText(fmt::format("Level {}", step.Point));
        itemFree->SetData(step.ItemRewardFrees.at(0));
        itemPaids->SetData(step.ItemRewardPaids);
    }
};
