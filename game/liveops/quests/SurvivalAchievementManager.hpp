/*
 * Declares the single shared list of survival achievements. The base class works on whatever the
 * three private overrides supply: definitions, the record to save, and the progress of one quest.
 */
#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The achievements of survival, which last across seasons.
class SurvivalAchievementManager : public BaseQuest, public Singleton<SurvivalAchievementManager> {
public:
    SurvivalAchievementManager() : BaseQuest({.source = "survival_achievement", .showsBanner = true}) {}

    void TriggerQuestFirstClearWave(int wavesCleared, bool canSaveData);  // for the goals of 10, 20, ... 150 waves
    void RefreshSort() override { SortReceivedLast(); }

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
};
