/*
 * Feeds the achievement quests with the player's current strength. Each check collects the values
 * of the unlocked heroes, and TriggerHighest sorts them and reports one value per target to the
 * inherited TriggerQuest, which also saves. The reports are current values, not increments.
 * Definitions come from the achievement table and progress from the achievement record, matched by
 * index.
 */
#include "game/liveops/quests/AchievementManager.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/AchivementTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/AchivementRoamingData.hpp"

const QuestDatas& AchievementManager::LocalData() { return BaseData::Instance().AchivementData().quests; }
ISaveRoamingData& AchievementManager::SaveRoamingData() { return PlayerSave().AchivementRoamingData(); }
QuestUserData& AchievementManager::GetQuestUserData(int index) { return PlayerSave().AchivementRoamingData().GetQuest(index); }

// The highest value counts for the first target, the second highest for the next one, and so on.
void AchievementManager::TriggerHighest(std::vector<int> values, std::initializer_list<QuestTagetType> targets) {
    std::ranges::sort(values, std::greater());
    // With levels 12, 40 and 25 and three targets, the first target gets 40, the second 25 and the
    // third 12. The second value is thus a level that at least two heroes have reached. When there
    // are fewer values than targets, the remaining targets get no report.
    for (size_t place = 0; place < std::min(values.size(), targets.size()); place++)
        TriggerQuest(targets.begin()[place], values[place], true);
}

void AchievementManager::CheckUpdateCharacterPower() {
    std::vector<int> powers;
    for (UnitType hero : PlayerSave().UnitRoamingData().GetUnitUnlock())
        if (auto unit = GameData::Instance().GetCalculateUnit(hero)) powers.push_back(unit->GetPower());
    TriggerHighest(powers, {QuestTagetType::AchievePower1Character, QuestTagetType::AchievePower2Character});
}

void AchievementManager::CheckUpdateCharacterLevel() {
    using enum QuestTagetType;
    UnitRoamingData& heroes = PlayerSave().UnitRoamingData();
    std::vector<int> levels;
    for (UnitType hero : heroes.GetUnitUnlock()) levels.push_back(heroes.GetUnit(hero)->level);
    TriggerHighest(levels, {Has1CharacterLevel, Has2CharacterLevel, Has3CharacterLevel});
}

void AchievementManager::CheckUpdateCharacterSkillLevel() {
    using enum QuestTagetType;
    constexpr int activeSkills = 8;
    if (!GameSetup::Instance()) return;
    std::vector<int> levels;
    // The skills of all heroes go into one list, so the three targets can be filled by three
    // skills of the same hero.
    for (UnitType hero : GameSetup::Instance()->unlockHeroes)
        for (int skill = 0; skill < activeSkills; skill++)
            levels.push_back(PlayerSave().UnitRoamingData().GetUnit(hero)->GetActiveSkill(skill).level);
    TriggerHighest(levels, {Reach1NormalSkill, Reach2NormalSkill, Reach3NormalSkill});
}

void AchievementManager::CheckUpdateEquipment(GradeType gradeType) {
    using enum QuestTagetType;
    static constexpr QuestTagetType ofGrade[] = {ObtainRankCommonGear, ObtainRankRareGear,      ObtainRankEpicGear,
                                                 ObtainRankUniqueGear, ObtainRankLegendaryGear, ObtainRankUltimateGear};
    TriggerQuest(ObtainRankGear, 1, true);
    // The grade is the index, so the array must keep the order of GradeType. A grade outside the
    // array, including a negative one, triggers only ObtainRankGear.
    if (size_t(gradeType) < std::size(ofGrade)) TriggerQuest(ofGrade[size_t(gradeType)], 1, true);
}
