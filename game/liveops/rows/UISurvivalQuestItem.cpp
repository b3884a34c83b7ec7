#include "game/liveops/rows/UISurvivalQuestItem.hpp"

#include "game/config/liveops/QuestTagetType.hpp"

REGISTER(UISurvivalQuestItem);

void UISurvivalQuestItem::Refresh() {
    baseQuestItem->SetData(data, index);
    // The count of this kind of quest is a position in the campaign, so only 0/1 or 1/1 is shown.
    if (data->Taget() == QuestTagetType::ClearCampaign) return ShowProgress(data->IsComplete(), 1);
    ShowProgress(data->GetCount(), index < 0 ? data->GetMaxCount() : data->localData->levels.at(size_t(index)).count);
}
