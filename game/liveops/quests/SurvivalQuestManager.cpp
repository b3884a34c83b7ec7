/*
 * Runs the season's quests and keeps up to date the one that counts claimed levels. The total is
 * worked out anew from the saved progress at each update, so a missed update is made good by the
 * next.
 */
#include "game/liveops/quests/SurvivalQuestManager.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

const QuestDatas& SurvivalQuestManager::LocalData() { return BaseData::Instance().SurvivalData().quests; }
ISaveRoamingData& SurvivalQuestManager::SaveRoamingData() { return PlayerSave().EventOnlineRoamingData(); }
QuestUserData& SurvivalQuestManager::GetQuestUserData(int index) {
    return PlayerSave().EventOnlineRoamingData().survivalUserData.GetQuest(index);
}

const IQuests& SurvivalQuestManager::QuestIgnorAll() {
    // Fetched before the cache is tested, so that a list built by this call has already cleared
    // the cache through OnBuilt.
    const IQuests& all = Quests();
    if (questIgnorAll.empty())
        std::ranges::copy_if(all, std::back_inserter(questIgnorAll),
                             [](const auto& quest) { return quest->Taget() != QuestTagetType::SurvivalCompleteAllQuest; });
    return questIgnorAll;
}

void SurvivalQuestManager::UpdateQuestAll() {
    int claimedLevels = 0;  // indexLevel counts a quest's claimed levels except the last one
    // A quest with three levels adds 0, 1 and 2 as its claims advance, and 3 once the last is
    // claimed.
    for (const auto& quest : Quests()) claimedLevels += quest->userData->indexLevel + (quest->IsComplete() && quest->Received());
    if (std::shared_ptr<IQuest> all = QuestAll()) all->TriggerQuest(all->Taget(), claimedLevels);
}

BaseItems SurvivalQuestManager::ClaimAll(bool addData) {
    BaseItems rewards = BaseQuest::ClaimAll(addData);
    // Must follow the claims, whose changed levels it reads.
    UpdateQuestAll();
    return rewards;
}

void SurvivalQuestManager::ChestCompleteQuest() {
    // Loops over a copy, so a change to the list during a report cannot disturb the loop.
    for (const auto& quest : IQuests(Quests()))
        if (quest->Taget() != QuestTagetType::SurvivalCompleteAllQuest) TriggerQuest(quest->Taget(), 99999, true);
}
