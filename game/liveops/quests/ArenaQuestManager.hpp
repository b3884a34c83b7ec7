#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The arena's quests. Their progress starts again each day or each season.
class ArenaQuestManager : public BaseQuest, public Singleton<ArenaQuestManager> {
public:
    ArenaQuestManager() : BaseQuest({.source = "arena_quest", .showsBanner = true}) {}

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
};
