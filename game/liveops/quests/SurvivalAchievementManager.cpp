/*
 * Links the survival achievements to their table and saved progress, and spreads one wave result
 * over a whole range of quest types.
 */
#include "game/liveops/quests/SurvivalAchievementManager.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

const QuestDatas& SurvivalAchievementManager::LocalData() { return BaseData::Instance().SurvivalData().achievements; }
ISaveRoamingData& SurvivalAchievementManager::SaveRoamingData() { return PlayerSave().EventOnlineRoamingData(); }
QuestUserData& SurvivalAchievementManager::GetQuestUserData(int index) {
    return PlayerSave().EventOnlineRoamingData().survivalUserData.GetAchievement(index);
}

void SurvivalAchievementManager::TriggerQuestFirstClearWave(int wavesCleared, bool canSaveData) {
    using enum QuestTagetType;
    // Relies on the enumerators between these two being consecutive wave goals: another type
    // inserted there would also be sent the wave count.
    for (int target = int(SurvivalFirstClearWave10); target <= int(SurvivalFirstClearWave150); target++)
        TriggerQuest(QuestTagetType(target), wavesCleared, canSaveData);
}
