#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The arena's achievements, which last across seasons.
class ArenaAchievementManager : public BaseQuest, public Singleton<ArenaAchievementManager> {
public:
    ArenaAchievementManager() : BaseQuest({.source = "arena_achievement", .showsBanner = true}) {}

    using BaseQuest::TriggerQuest;
    void TriggerQuest(int elo, int rank);  // rank: place in the ranking, counted from 0; -1: none
    void RefreshSort() override { SortReceivedLast(); }
    void ChestCompleteQuest();  // completes all quests, for the developer panel

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
};
