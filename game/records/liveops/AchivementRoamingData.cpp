/*
 * Empties the quests and has AchievementManager clean its own data before saving.
 */
#include "game/records/liveops/AchivementRoamingData.hpp"

#include "game/liveops/quests/AchievementManager.hpp"

void AchivementRoamingData::CleanData() {
    quests.clear();
    AchievementManager::Instance().CleanData();
    SaveData(false, false);
}
