/*
 * Fills the common part of a quest row and handles its two buttons. Exactly one of four things is
 * shown at the bottom: the claim button, the claimed mark, the go button or the in-progress mark.
 * A successful claim notifies this row's listeners and then the quest's.
 */
#include "game/liveops/rows/UIBaseQuestItem.hpp"

#include "game/items/ItemType.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIBaseQuestItem);

void UIBaseQuestItem::OnCreate(Hook) {
    buttonClaim->OnClick += {this, &UIBaseQuestItem::Claim};
    buttonGoNow->OnClick += {this, &UIBaseQuestItem::Go};
}

void UIBaseQuestItem::SetData(std::shared_ptr<IQuest> quest, int index) {
    constexpr int leastPoints = 10;  // from 10 on, `group` holds the quest's points; smaller numbers are a tab or a day
    data = std::move(quest);
    const QuestData& local = *data->localData;
    // A fixed level supplies its own description and rewards, and at() throws if it does not
    // exist. The title, the claimed mark and the buttons still follow the current level.
    const QuestLevelData* level = index < 0 ? nullptr : &local.levels.at(size_t(index));
    bool isReceived = data->Received();
    iconQuest->SetSprite(local.GetSpriteIcon());
    textTitle->SetText(local.GetTitle(data->GetMaxCount()));
    textDecription->SetText(local.GetDecription(level ? level->count : data->GetMaxCount()));
    itemRewards->SetData(level ? level->itemRewards : data->ItemRewards());
    for (UIBaseItem& view : itemRewards->items) view.SetActiveClaimAndBlack(isReceived);

    point->SetActive(local.group >= leastPoints);
    // A group of 20 shows 20 quest points; a group of 3 shows none.
    if (local.group >= leastPoints) {
        point->SetData(std::make_shared<BaseItem>(local.group, ItemType::QuestPoint));
        point->SetActiveClaimAndBlack(isReceived);
    }

    // Neither claimable nor claimed, so the goal is not yet reached; the target screen then
    // decides between button and mark.
    bool isUnderWay = !data->CanReceive() && !isReceived;
    buttonClaim->SetActive(data->CanReceive());
    goClaimed->SetActive(isReceived);
    buttonGoNow->SetActive(isUnderWay && local.goToType != QuestGoToType::None);
    goInprogress->SetActive(isUnderWay && local.goToType == QuestGoToType::None);
}

void UIBaseQuestItem::Claim() {
    std::shared_ptr<IQuest> quest = data;  // kept, since listeners may give this row another quest
    // A repeated tap finds nothing to claim and ends here, without notifying listeners.
    if (!quest->Claim(true)) return;
    OnClaimed();
    quest->OnRefresh();
}

void UIBaseQuestItem::Go() { MenuManager::Instance()->GoToPanel(data->localData->goToType); }
