#include "game/liveops/quests/DailyQuestManger.hpp"

#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/EventService.hpp"

int DailyQuestManger::GetQuestComplete() { return int(std::ranges::count_if(Quests(), &IQuest::IsComplete)); }

// While the hero event runs, completed daily quests earn points for its pass.
void DailyQuestManger::HandleOnCompleteQuest(QuestTagetType target) {
    if (target == QuestTagetType::CheckIn || !EventService::Instance().CheckOpenEvent(EventOnlineType::PreorderHero4, false))
        return;
    BaseRoamingData& save = PlayerSave();
    if (!save.EventOnlineRoamingData().eventHero4UserData.IsPath()) return;
    int points = target == QuestTagetType::CompleteAllDailyQuests ? 30 : 20;
    save.ShopRoamingData().GetBattlePass(BattlePassType::Hero4).GetLevel(0).AddPoint(points, true);
}

void DailyQuestManger::HandleOnFeed() { BaseQuestManager::TriggerQuestCompleteDailyQuest(); }
