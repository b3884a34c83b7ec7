/*
 * Fills a row from one step, which must have at least one free reward.
 */
#include "game/shop/passes/UILevelPackItem.hpp"

REGISTER(UILevelPackItem);

void UILevelPackItem::SetData(const BattlePassItemData& step) {
    textLevel->SetText(fmt::format("Level {}", step.Point));
    itemFree->SetData(step.ItemRewardFrees.at(0));
    itemPaids->SetData(step.ItemRewardPaids);
}
