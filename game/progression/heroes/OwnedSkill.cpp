/*
 * Joins a skill's definition from BaseData with its record in the player's save, using hero, id
 * and the active flag as the key. Level and Hero return references into the save, so a change made
 * through them changes the record itself. Upgrade runs its checks first and then pays, raises the
 * level, reports and saves.
 */
#include "game/progression/heroes/OwnedSkill.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

static SkillData& SkillTableOf(UnitType unitType, bool isActive) {
    auto& definition = BaseData::Instance().UnitData(unitType)->unitData;
    return isActive ? definition.skillsData : definition.passiveSkillsData;
}

std::vector<int> OwnedSkill::List(UnitType unitType, bool isActive) {
    constexpr int firstHiddenId = 2000;  // skills from this id on are never listed, such as the boss finisher
    // This is a copy, so sorting leaves the table's own order alone. The sort is stable: skills
    // with equal unlock levels stay in table order.
    auto skills = SkillTableOf(unitType, isActive).skills;
    std::ranges::stable_sort(skills, {}, &SkillItemData::levelUnlock);
    std::vector<int> ids;
    for (const auto& skill : skills)
        if (skill->id >= 0 && skill->id < firstHiddenId) ids.push_back(skill->id);
    return ids;
}

const SkillItemData& OwnedSkill::Data() const { return SkillTableOf(unitType, isActive).GetSkillData(id); }
UnitUserData& OwnedSkill::Hero() const { return *PlayerSave().UnitRoamingData().GetUnit(unitType); }
int& OwnedSkill::Level() const { return (isActive ? Hero().GetActiveSkill(id) : Hero().GetPassiveSkill(id)).level; }
bool OwnedSkill::IsOpen() const { return Hero().isUnlocked && Data().IsUnlock(Hero().level); }

const Sprite* OwnedSkill::Icon() const {
    return isActive ? BaseData::Instance().GetIconSkillHero(unitType, id)
                    : BaseData::Instance().GetIconSkillPassiveHero(unitType, id);
}

// Some skill levels require progress in the campaign, if the remote configuration enables that rule.
static bool PassesSkillCondition(int level) {
    // A level without a row has no condition. CheckPassCondition is called only if there is a row
    // and the rule is on.
    const auto& rows = BaseData::Instance().FeatureData().UpgradeSkillCondition;
    auto row = std::ranges::find(rows, level, &SkillUpgradeRequire::Level);
    return row == rows.end() || !GameRemoteConfig::Instance().GetValue("show_condition_upgrade_skill", false) ||
        row->RequireCondition.CheckPassCondition(true);
}

bool OwnedSkill::Upgrade() const {
    auto refuse = [](const std::string& why) {
        NotificationManager::Instance()->SetData(why);
        return false;
    };
    int level = Level();
    const BaseItem& cost = Data().GetItemSpentUpgrade(level);
    if (!DataUtility::CanSpentDataShowPopup(cost)) return false;
    if (level >= Data().levelMax) return refuse(GameLocalize::GetText("hero/max_level"));
    // Hero levels are stored one lower than they are shown. To leave skill level 4, the hero needs
    // stored level 5, which the player sees as 6, hence level + 2.
    if (level >= Hero().level) return refuse(GameLocalize::GetTextFormat("hero/requires_hero_level", {level + 2}));
    if (!PassesSkillCondition(level)) return false;

    // The cost was looked up for the old level, and no check above changes the level, so a refused
    // upgrade leaves it as it was.
    DataUtility::AddSpentData(cost, "hero_upgrade_skill", true);
    Level()++;
    // Level() is read again here, so the report carries the new level.
    GameAnalytics::Hero(int(unitType), Hero().level,
                        isActive ? AnalyticsActionType::SkillLevelUp : AnalyticsActionType::SkillPassiveLevelUp, "skill_level_up",
                        id, Level());
    PlayerSave().UnitRoamingData().SaveData(false, false);
    AchievementManager::Instance().CheckUpdateCharacterSkillLevel();
    return true;
}
