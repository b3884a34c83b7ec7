/*
 * Connects the weekly quests and their chests to the table, which holds definitions and rewards,
 * and to the player's record, which holds progress, claimed chests and the reset time. An event
 * passes through the base class first and then updates the quest for completing the others.
 */
#include "game/liveops/quests/WeeklyQuestManger.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/liveops/WeeklyQuestTable.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/WeeklyQuestRoamingData.hpp"

const QuestDatas& WeeklyQuestManger::LocalData() { return BaseData::Instance().WeeklyQuestData().quests; }
const std::vector<BaseItems>& WeeklyQuestManger::Chests() { return BaseData::Instance().WeeklyQuestData().chests; }
ISaveRoamingData& WeeklyQuestManger::SaveRoamingData() { return PlayerSave().WeeklyQuestRoamingData(); }
QuestUserData& WeeklyQuestManger::GetQuestUserData(int index) { return PlayerSave().WeeklyQuestRoamingData().GetQuest(index); }
bool WeeklyQuestManger::IsClaimChest(int index) { return PlayerSave().WeeklyQuestRoamingData().IsClaimChest(index); }
void WeeklyQuestManger::ClaimChest(int index) { PlayerSave().WeeklyQuestRoamingData().ClaimChest(index); }
int64_t WeeklyQuestManger::TimeReset() { return PlayerSave().WeeklyQuestRoamingData().timeReset; }

void WeeklyQuestManger::TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) {
    // Told not to save, because UpdateCompleteAll may still change the record; one save afterwards
    // covers both steps.
    BaseQuest::TriggerQuest(target, quantity, false);
    UpdateCompleteAll();
    if (canSaveData) SaveData();
}
