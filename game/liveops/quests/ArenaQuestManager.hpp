#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The arena's quests; its record drops their progress each day and each season.
class ArenaQuestManager : public BaseQuest, public Singleton<ArenaQuestManager> {
public:
    ArenaQuestManager() : BaseQuest({.source = "arena_quest", .showsBanner = true}) {}

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
};
