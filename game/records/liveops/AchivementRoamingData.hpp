#pragma once
#include "game/records/liveops/QuestUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// Progress of achievements. It is never reset.
class AchivementRoamingData : public RoamingData<AchivementRoamingData> {
public:
    KEYED("01", QuestUserDatas, quests);

    QuestUserData& GetQuest(int id) { return GetOrCreate(quests, &QuestUserData::id, id); }
    void CleanData();  // resets everything, for tests
};
