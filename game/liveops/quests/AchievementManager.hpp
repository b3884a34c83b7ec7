#pragma once
#include "game/core/Singleton.hpp"
#include "game/items/GradeType.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The achievements. Features feed them directly: the router sends them nothing.
class AchievementManager : public BaseQuest, public Singleton<AchievementManager> {
public:
    AchievementManager() : BaseQuest({.source = "achievement", .showsBanner = true}) {}

    // These turn the state of the heroes, or an obtained piece, into events.
    void CheckUpdateCharacterPower();
    void CheckUpdateCharacterLevel();
    void CheckUpdateCharacterSkillLevel();
    void CheckUpdateEquipment(GradeType gradeType);

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
    void OnBuilt() override { CheckUpdateCharacterPower(); }
    void TriggerHighest(std::vector<int> values, std::initializer_list<QuestTagetType> targets);
};
