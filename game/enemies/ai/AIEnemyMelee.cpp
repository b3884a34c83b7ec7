#include "game/enemies/ai/AIEnemyMelee.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/ai/AttackPlace.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

REGISTER(AIEnemyMelee);

void AIEnemyMelee::OnInit(Hook) {
    isMoveBack = false;
    Get<BaseEnemy>()->OnEndSkill += {this, &AIEnemyMelee::HandleOnEndSkill};
}
void AIEnemyMelee::HandleOnEndSkill() { Unit().attackType = Unit().GetDefaultAttackType(); }

BaseEnemy& AIEnemyMelee::Unit() const { return *Get<BaseEnemy>(); }

bool AIEnemyMelee::IsBusy() const { return IsBusyAnimation() || Unit().IsHardControlStatus(); }
bool AIEnemyMelee::IsBusyAnimation() const {
    const BaseEnemy& unit = Unit();
    for (AnimationTagType busy : {AnimationTagType::appear, AnimationTagType::knock, AnimationTagType::die,
                                  AnimationTagType::attack, AnimationTagType::paralyze})
        if (unit.IsAnimTag(busy)) return true;
    return unit.IsAnimation(AnimationType::sleep);
}

void AIEnemyMelee::UpdateState() {
    if (IsBusy()) return;
    BaseEnemy& unit = Unit();
    if (isMoveBack) {
        auto battle = BattleManager::Instance();
        if (battle && battle->player && !unit.IsFaceUnit(*battle->player)) {  // the hero has moved behind the enemy
            unit.StopMoveAll();
            isMoveBack = false;
            unit.UpdateFlip();
        }
        if (!unit.IsAnimTag(AnimationTagType::move) || !unit.unitMovement->IsMoving()) isMoveBack = false;
        return;
    }
    if (!unit.FindTarget()) return unit.Patrol();
    unit.UpdatePositionInit();
    unit.RefreshAttack();
    if (unit.DoReadySkill() || AttackPlace::Change(unit)) return;
    if (!unit.IsValidDistanceAttack()) {
        bool isRushing = unit.IsExistAnimation(AnimationType::move_very_fast) &&
            (unit.target->Position() - unit.Position()).Length() < rangeMoveVeryFast;
        return unit.RunToTarget(isRushing ? speedMoveVeryFast : unit.MoveFastSpeed());
    }
    if (!unit.DoReadyAttack()) Wait();
}

void AIEnemyMelee::Wait() {
    if (!Unit().IsExistAnimation(AnimationType::move_fast_back) || !MathUtility::GetBool(rateMoveBack)) {
        Unit().DoIdle(false);
        return;
    }
    isMoveBack = true;
    Unit().DoMoveBack(sizeMoveBack, {this, &AIEnemyMelee::EndMoveBack});
}
