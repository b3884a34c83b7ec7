/*
 * Binds the shared quest logic to the arena's quest definitions and to their progress in
 * arenaUserData. Saving writes the whole online event record, which also holds the arena's
 * achievements.
 */
#include "game/liveops/quests/ArenaQuestManager.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

const QuestDatas& ArenaQuestManager::LocalData() { return BaseData::Instance().ArenalData().quests; }
ISaveRoamingData& ArenaQuestManager::SaveRoamingData() { return PlayerSave().EventOnlineRoamingData(); }
QuestUserData& ArenaQuestManager::GetQuestUserData(int index) {
    return PlayerSave().EventOnlineRoamingData().arenaUserData.GetQuest(index);
}
