/*
 * Passes deaths on to listeners and turns enemy deaths into quest and stage progress, and decides
 * which units report their health to the boss bar. Deaths should come in through `InvokeOnDead`,
 * since raising the event directly counts nothing.
 */
#include "game/battle/BattleEventManager.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"

static void CountKill(const DynamicUnit& victim, const DynamicUnit* attacker) {
    if ((victim.IsMiniBoss() || victim.IsBoss()) && !GamePlayUtility::IsUnitFace1(victim.unitType))
        AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatBossMonster, 1, false);
    // Separate from the boss check above, so a boss killed during a skill can count for both. What
    // matters is the attacker's animation at the time of death; without an attacker, it is an
    // ordinary kill.
    if (attacker && attacker->IsAnimTag(AnimationTagType::skill)) {
        AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatMonsterSkill, 1, false);
        BattleStartData::Instance().RequipmentTrigger(StageRequimentType::DefeatMonsterSkill, 1);
    } else {
        AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatMonster, 1, false);
        BaseQuestManager::QuestBattlePassDaily().TriggerQuest(QuestTagetType::DefeatMonster, 1, false);
    }
}

void BattleEventManager::InvokeOnDead(const Hit& hit) {
    // Raised before the checks, so listeners also hear of allies, trials and the tutorial.
    OnUnitDead(hit);
    // An enemy that explodes no longer exists here, but can still be read.
    if (!hit.victim.Target() || !GamePlayUtility::IsEnemy(hit.victim->unitType) || BattleStartData::Instance().IsTrial()) return;
    if (BattleManager::IsValidInstance() && BattleManager::Instance()->isPlayingTutorial) return;
    CountKill(*hit.victim, hit.attacker.Get());
}

bool BattleEventManager::HasGreatBar(const IUnit& unit) {
    return unit.IsBoss() || unit.IsMiniBoss() || unit.unitType == UnitType::Faceless_Slave;
}
void BattleEventManager::UpdateHealthEnemy(DynamicUnit& unit) {
    // Null is not passed here, so hiding the bar is left to other callers.
    if (HasGreatBar(unit) && !unit.isDead) OnHealthBossChange(&unit);
}
