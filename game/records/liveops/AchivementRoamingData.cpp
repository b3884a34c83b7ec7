#include "game/records/liveops/AchivementRoamingData.hpp"

#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(AchivementRoamingData);

void AchivementRoamingData::CleanData() {
    quests.clear();
    SaveData(false, false);
}
