/*
 * Passes daily progress on to two other features. A completed quest can add points to the hero
 * event's pass, and each event fed to the list sends the number of completed quests to the quest
 * pass.
 */
#include "game/liveops/quests/DailyQuestManger.hpp"

#include "game/config/liveops/EventOnlineType.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/server/services/EventService.hpp"

int DailyQuestManger::GetQuestComplete() { return int(std::ranges::count_if(Quests(), &IQuest::IsComplete)); }

// While the hero event runs, completed daily quests earn points for its pass.
void DailyQuestManger::HandleOnCompleteQuest(QuestTagetType target) {
    if (target == QuestTagetType::CheckIn || !EventService::Instance().CheckOpenEvent(EventOnlineType::PreorderHero4, false))
        return;
    const EventHero4UserData& event = PlayerSave().EventOnlineRoamingData().eventHero4UserData;
    // Completing four ordinary quests and then the one that counts them gives 4 × 20 + 30 = 110
    // points.
    if (event.IsPath()) event.PassProgress().AddPoint(target == QuestTagetType::CompleteAllDailyQuests ? 30 : 20, true);
}

void DailyQuestManger::HandleOnFeed() { BaseQuestManager::TriggerQuestCompleteDailyQuest(); }
