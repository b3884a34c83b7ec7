/*
 * Ties the newcomer quest table to the saved progress and sorts events by day. An event reported
 * without a day is offered to days 0 to 6 in turn, and since a quest reacts only under its own
 * group, it gets the event once.
 */
#include "game/liveops/quests/NewComerDailyQuest.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/liveops/NewComerTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"

const QuestDatas& NewComerDailyQuest::LocalData() { return BaseData::Instance().NewComerData().dailyQuests; }
ISaveRoamingData& NewComerDailyQuest::SaveRoamingData() { return PlayerSave().NewComerRoamingData(); }
QuestUserData& NewComerDailyQuest::GetQuestUserData(int index) { return PlayerSave().NewComerRoamingData().GetDailyQuest(index); }

void NewComerDailyQuest::TriggerNewComerQuest(QuestTagetType target, int quantity, bool canSaveData) {
    for (int day = 0; day < numberDay; day++) TriggerNewComerQuest(day, target, quantity, canSaveData);
}

void NewComerDailyQuest::TriggerNewComerQuest(int day, QuestTagetType target, int quantity, bool canSaveData) {
    for (const auto& quest : QuestsOn(target)) {
        // The group is compared first, so a quest of another day never receives the event. An
        // ignored event causes no save.
        bool isTaken = quest->localData->group == day && quest->TriggerQuest(target, quantity) != IQuest::Progress::Ignored;
        if (isTaken && canSaveData) SaveData();
    }
}

bool NewComerDailyQuest::IsClaimedAllDay(int day) {
    // A day without quests also gives true, as all_of does on an empty range.
    return std::ranges::all_of(QuestsOf(day), [](const auto& quest) { return quest->IsComplete() && quest->Received(); });
}

bool NewComerDailyQuest::CanShowNoti() {
    int today = PlayerSave().NewComerRoamingData().GetIndexDay();
    // Quests of later days may be complete already, but count only once their day has begun.
    return std::ranges::any_of(Quests(),
                               [&](const auto& quest) { return quest->localData->group <= today && quest->CanReceive(); });
}

void NewComerDailyQuest::ChestCompleteQuest() {
    // Goes to today's quests directly, so quests of other days with the same target stay as they
    // are. Nothing is saved here.
    for (const auto& quest : QuestsOf(PlayerSave().NewComerRoamingData().GetIndexDay()))
        quest->TriggerQuest(quest->Taget(), 9999);
}
