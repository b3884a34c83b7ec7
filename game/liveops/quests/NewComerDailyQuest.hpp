#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The quests of a new player's first seven days. A quest's group is its day. All of them make progress from the start; the
// screens decide which can be claimed.
class NewComerDailyQuest : public BaseQuest, public Singleton<NewComerDailyQuest> {
public:
    static constexpr int numberDay = 7;

    NewComerDailyQuest() : BaseQuest({.source = "new_commer_quest", .savesWhenTaken = true}) {}

    void TriggerNewComerQuest(QuestTagetType target, int quantity, bool canSaveData);
    void TriggerNewComerQuest(int day, QuestTagetType target, int quantity, bool canSaveData);  // only for that day's quests
    bool IsClaimedAllDay(int day);
    bool CanShowNoti(int day) { return CanClaim(day); }
    bool CanShowNoti();         // whether a quest can be claimed, on a day that has begun
    void ChestCompleteQuest();  // completes today's quests, for the developer panel

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
};
