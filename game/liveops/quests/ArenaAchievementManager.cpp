/*
 * Turns an arena result into achievement progress. The rating and the place choose one target, and
 * the rating itself is then reported as the quantity. Progress lies in the arena part of the
 * online event record, which the arena's quests also use, so saving either list saves that same
 * record.
 */
#include "game/liveops/quests/ArenaAchievementManager.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

const QuestDatas& ArenaAchievementManager::LocalData() { return BaseData::Instance().ArenalData().achievements; }
ISaveRoamingData& ArenaAchievementManager::SaveRoamingData() { return PlayerSave().EventOnlineRoamingData(); }
QuestUserData& ArenaAchievementManager::GetQuestUserData(int index) {
    return PlayerSave().EventOnlineRoamingData().arenaUserData.GetAchievement(index);
}

// Quest targets name the ranks differently: the first player is Champion in the arena, but "Master" in the target's name.
static QuestTagetType TargetOfRanking(int elo, int rank) {
    // Below 3600 the place doesn't matter. At 3700, place 0 gives Master, places 1 to 10 give
    // GrandMaster, and place 11 or -1 gives Champion.
    if (elo < 3600) return QuestTagetType::ArenaFirstRankOther;
    if (rank == 0) return QuestTagetType::ArenaFirstRankMaster;
    if (rank >= 1 && rank <= 10) return QuestTagetType::ArenaFirstRankGrandMaster;
    return QuestTagetType::ArenaFirstRankChampion;
}
void ArenaAchievementManager::TriggerQuest(int elo, int rank) { TriggerQuest(TargetOfRanking(elo, rank), elo, true); }

void ArenaAchievementManager::ChestCompleteQuest() {
    // Iterates over a copy, since listeners called by SetCount may sort or rebuild the list.
    for (const auto& quest : IQuests(Quests())) quest->SetCount(quest->Count() + 99999);
}
