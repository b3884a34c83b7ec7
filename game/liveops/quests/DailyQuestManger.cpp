#include "game/liveops/quests/DailyQuestManger.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/IQuest.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/DailyQuestRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/EventService.hpp"

const QuestDatas& DailyQuestManger::LocalData() { return BaseData::Instance().DailyQuestData().quests; }
const std::vector<BaseItems>& DailyQuestManger::Chests() { return BaseData::Instance().DailyQuestData().chests; }
ISaveRoamingData& DailyQuestManger::SaveRoamingData() { return PlayerSave().DailyQuestRoamingData(); }
QuestUserData& DailyQuestManger::GetQuestUserData(int index) { return PlayerSave().DailyQuestRoamingData().GetQuest(index); }
bool DailyQuestManger::IsClaimChest(int index) { return PlayerSave().DailyQuestRoamingData().IsClaimChest(index); }
void DailyQuestManger::ClaimChest(int index) { PlayerSave().DailyQuestRoamingData().ClaimChest(index); }
int64_t DailyQuestManger::TimeReset() { return PlayerSave().DailyQuestRoamingData().timeReset; }

int DailyQuestManger::GetQuestComplete() { return int(std::ranges::count_if(Quests(), &IQuest::IsComplete)); }

// While the hero event runs, completed daily quests earn points for its pass.
static void AddHeroPassPoints(int points) {
    BaseRoamingData& save = PlayerSave();
    if (!EventService::Instance().CheckOpenEvent(EventOnlineType::PreorderHero4, false)) return;
    if (!save.EventOnlineRoamingData().eventHero4UserData.IsPath()) return;
    save.ShopRoamingData().GetBattlePass(BattlePassType::Hero4).GetLevel(0).AddPoint(points, true);
}

void DailyQuestManger::TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) {
    constexpr int pointsPerQuest = 20, pointsForAll = 30;
    for (const auto& quest : QuestsOn(target)) {
        bool isCompleted = quest->TriggerQuest(target, quantity) == IQuest::Progress::Completed;
        if (isCompleted && target != QuestTagetType::CheckIn) AddHeroPassPoints(pointsPerQuest);
    }
    BaseQuestManager::TriggerQuestCompleteDailyQuest();
    if (UpdateCompleteAll() == IQuest::Progress::Completed) AddHeroPassPoints(pointsForAll);
    RefreshSort();
    if (canSaveData) SaveData();
}

void DailyQuestManger::ChestCompleteDailyQuest() {
    DailyQuests();
    ChestCompleteQuest();
}
