#include "game/liveops/rows/UISurvivalQuestItem.hpp"

#include "game/config/liveops/QuestTagetType.hpp"

REGISTER(UISurvivalQuestItem);

void UISurvivalQuestItem::Refresh() {
    baseQuestItem->SetData(data, index);
    if (data->Taget() == QuestTagetType::ClearCampaign) return ShowProgress(data->IsComplete(), 1);  // its count is a position
    ShowProgress(data->GetCount(), index < 0 ? data->GetMaxCount() : data->localData->levels.at(size_t(index)).count);
}
