/*
 * This adds a faster last stretch and a retreat between attacks to the inherited decisions. Wait
 * starts the retreat and sets isMoveBack; as long as that is set, UpdateState only looks for a
 * reason to end it, and otherwise the base class decides.
 */
#include "game/enemies/ai/AIEnemyMelee.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

REGISTER(AIEnemyMelee);

bool AIEnemyMelee::IsBusy() const { return IsBusyAnimation() || Unit().IsHardControlStatus(); }

void AIEnemyMelee::UpdateState() {
    if (!isMoveBack) return IAINormal::UpdateState();
    if (IsBusy()) return;
    BaseEnemy& unit = Unit();
    auto battle = BattleManager::Instance();
    if (battle && battle->player && !unit.IsFaceUnit(*battle->player)) {  // the hero has moved behind the enemy
        unit.StopMoveAll();
        isMoveBack = false;
        unit.UpdateFlip();
    }
    if (!unit.IsAnimTag(AnimationTagType::move) || !unit.unitMovement->IsMoving()) isMoveBack = false;
}

float AIEnemyMelee::RunSpeed() const {
    const BaseEnemy& unit = Unit();
    bool isRushing = unit.IsExistAnimation(AnimationType::move_very_fast) &&
        (unit.target->Position() - unit.Position()).Length() < rangeMoveVeryFast;
    return isRushing ? speedMoveVeryFast : IAINormal::RunSpeed();
}

void AIEnemyMelee::Wait() {
    if (!Unit().IsExistAnimation(AnimationType::move_fast_back) || !MathUtility::GetBool(rateMoveBack)) {
        Unit().DoIdle(false);
        return;
    }
    // The flag must be set before the call. DoMoveBack calls EndMoveBack at once if there is no
    // room or the enemy cannot move, and a flag set afterwards would stay on.
    isMoveBack = true;
    Unit().DoMoveBack(sizeMoveBack, {this, &AIEnemyMelee::EndMoveBack});
}
