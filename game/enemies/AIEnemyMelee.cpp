/*
 * Each call of UpdateState gives a melee unit at most one new order: patrol, skill, run, attack,
 * step back or rest. Busy animations and hard control hold back any decision. isMoveBack carries a
 * retreat from one call to the next, and while it is set the unit only watches for the end of that
 * retreat. The end of a skill brings back the default attack type.
 */
#include "game/enemies/AIEnemyMelee.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/BaseEnemy.hpp"

REGISTER(AIEnemyMelee);

void AIEnemyMelee::OnInit(Hook) {
    isMoveBack = false;
    Get<BaseEnemy>()->OnEndSkill += {this, &AIEnemyMelee::HandleOnEndSkill};
}
void AIEnemyMelee::HandleOnEndSkill() {
    BaseEnemy& unit = *Get<BaseEnemy>();
    unit.attackType = unit.GetDefaultAttackType();
}

void AIEnemyMelee::UpdateState() {
    BaseEnemy& unit = *Get<BaseEnemy>();
    for (AnimationTagType busy : {AnimationTagType::appear, AnimationTagType::knock, AnimationTagType::die,
                                  AnimationTagType::attack, AnimationTagType::paralyze})
        if (unit.IsAnimTag(busy)) return;
    if (unit.IsAnimation(AnimationType::sleep) || unit.IsHardControlStatus()) return;
    if (isMoveBack) {
        auto battle = BattleManager::Instance();
        if (battle && battle->player && !unit.IsFaceUnit(*battle->player)) {  // he has passed behind it
            unit.StopMoveAll();
            isMoveBack = false;
            unit.UpdateFlip();
        }
        // A retreat that has lost its move animation counts as over. Otherwise the flag would
        // block all decisions until EndMoveBack is called.
        if (!unit.IsAnimTag(AnimationTagType::move)) isMoveBack = false;
        return;
    }
    if (!unit.FindTarget()) return unit.Patrol();
    unit.UpdatePositionInit();
    unit.RefreshAttack();
    // Skills come before the distance check, so one can start while the target is still out of
    // reach of the normal attack.
    if (unit.DoReadySkill()) return;
    if (!unit.IsValidDistanceAttack()) {
        bool isRushing = unit.IsExistAnimation(AnimationType::move_very_fast) &&
            (unit.target->Position() - unit.Position()).Length() < rangeMoveVeryFast;
        return unit.RunToTarget(isRushing ? speedMoveVeryFast : unit.MoveFastSpeed());
    }
    if (unit.CanAttack()) return unit.DoReadyAttack();
    if (unit.IsExistAnimation(AnimationType::move_fast_back) && MathUtility::GetBool(rateMoveBack)) {
        isMoveBack = true;
        unit.DoMoveBack(sizeMoveBack, {this, &AIEnemyMelee::EndMoveBack});
    } else {
        unit.DoIdle(false);
    }
}
