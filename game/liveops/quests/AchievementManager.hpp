#pragma once
#include "game/core/Singleton.hpp"
#include "game/items/GradeType.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The achievements. Features report to them directly, not through BaseQuestManager.
class AchievementManager : public BaseQuest, public Singleton<AchievementManager> {
public:
    AchievementManager() : BaseQuest({.source = "achievement", .showsBanner = true}) {}

    // These operations tell the achievements how strong the heroes are now, or that the player has a new piece of equipment.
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
