#include "game/records/liveops/AchivementRoamingData.hpp"

#include "game/liveops/quests/AchievementManager.hpp"
#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(AchivementRoamingData);

void AchivementRoamingData::CleanData() {
    quests.clear();
    AchievementManager::Instance().CleanData();
    SaveData(false, false);
}
