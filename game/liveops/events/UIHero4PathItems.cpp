/*
 * Turns a pass level and the player's progress into two reward views. UIHero4PathItems::SetData
 * works out whether the level's points are reached and hands this, with the claim and purchase
 * state, to its free and its paid UIHero4PathItem. Each of these keeps the callback it was last
 * given and runs it when its icon is selected.
 */
#include "game/liveops/events/UIHero4PathItems.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/ItemType.hpp"
#include "game/records/shop/BattlePassUserData.hpp"

REGISTER(UIHero4PathItem);
REGISTER(UIHero4PathItems);

void UIHero4PathItem::OnCreate(Hook) {
    // Calls a copy, because the callback may lead to SetData, which replaces onSelectItem while it
    // is still running.
    baseItem->OnSelectItem += {this, [](UIHero4PathItem& self) { Action<>(self.onSelectItem)(); }};
}

void UIHero4PathItem::SetData(const BaseItems& rewards, bool isClaim, bool isLock, bool showLight, Action<> onSelect) {
    // A level without a reward on this side hides the view. The return also protects front(),
    // which needs a non-empty list.
    SetActive(!rewards.empty());
    if (rewards.empty()) return;
    const std::shared_ptr<BaseItem>& reward = rewards.front();
    onSelectItem = std::move(onSelect);
    baseItem->SetData(reward, ConfigConstants::EventHero4Path);
    baseItem->SetActiveBackground(IsItemSelect(reward->type));
    baseItem->SetActiveQuantity(false);
    baseItem->SetActiveClaimAndBlack(isClaim);
    goLocked->SetActive(isLock);
    goLight->SetActive(showLight);
    bool isSkin = reward->type == ItemType::Skin;
    textAmount->SetText(std::to_string(reward->quantity));
    textAmount->SetActive(!isSkin);
    goName->SetActive(isSkin);
    if (isSkin) goName->SetText(reward->Name());
}

void UIHero4PathItems::SetData(int index, const BattlePassLevelUserData& userData, const BattlePassItemData& localData,
                               Action<> onSelectItem) {
    bool isReached = userData.point >= localData.Point;
    goLeft->SetActive(index == 0);
    textPoint->SetText(GameLocalize::GetPoint(localData.Point));
    // The free side is never locked; the paid side is locked until isBuy, even when its points are
    // reached. The light depends on points alone: with Point 300 it is on from 300 points.
    free->SetData(localData.ItemRewardFrees, userData.IsClaimedFree(index), false, isReached, onSelectItem);
    paid->SetData(localData.ItemRewardPaids, userData.IsClaimedPaid(index), !userData.isBuy, isReached, onSelectItem);
}
