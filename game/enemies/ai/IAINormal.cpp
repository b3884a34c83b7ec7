/*
 * UpdateState gives at most one order per call, trying a skill, a better place, a run, an attack
 * and a wait in this order. Derived classes change single steps through IsBusy, RunSpeed and Wait.
 * The last two are called only after FindTarget has succeeded, which is why StepBack reads the
 * target without a check.
 */
#include "game/enemies/ai/IAINormal.hpp"

#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/enemies/ai/AttackPlace.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

REGISTER(IAINormal);

void IAINormal::OnInit(Hook) { Unit().OnEndSkill += {this, &IAINormal::HandleOnEndSkill}; }
void IAINormal::HandleOnEndSkill() { Unit().attackType = Unit().GetDefaultAttackType(); }

BaseEnemy& IAINormal::Unit() const { return *Get<BaseEnemy>(); }

bool IAINormal::IsBusy() const {
    return IsBusyAnimation() || Unit().IsAnimTag(AnimationTagType::skill) || Unit().IsHardControlStatus();
}
bool IAINormal::IsBusyAnimation() const {
    for (AnimationTagType busy : {AnimationTagType::appear, AnimationTagType::knock, AnimationTagType::die,
                                  AnimationTagType::attack, AnimationTagType::paralyze})
        if (Unit().IsAnimTag(busy)) return true;
    return Unit().IsAnimation(AnimationType::sleep);
}

void IAINormal::UpdateState() {
    if (IsBusy()) return;
    BaseEnemy& unit = Unit();
    if (!unit.FindTarget()) return unit.Patrol();
    unit.UpdatePositionInit();
    unit.RefreshAttack();
    // A skill is tried before any distance check, so it may start from beyond the attack range.
    // AttackPlace::Change acts only on a target within that range.
    if (unit.DoReadySkill() || AttackPlace::Change(unit)) return;
    if (!unit.IsValidDistanceAttack()) return unit.RunToTarget(RunSpeed());
    if (!unit.DoReadyAttack()) Wait();
}
float IAINormal::RunSpeed() const { return Unit().MoveFastSpeed(); }
void IAINormal::Wait() {
    if (!StepBack()) Unit().DoIdle(false);
}

// Steps back between attacks. Only ranged enemies do so. They stay where they are if a wall is nearer than two metres, or if
// they would step off a ledge.
bool IAINormal::StepBack() const {
    BaseEnemy& unit = Unit();
    if (unit.Range() < 5) return false;
    Vector2 here = unit.Position(), target = unit.target->Position();
    // One ray covers both sides: it starts two metres to the left and runs four metres to the
    // right.
    if (Physics::Cast(here - Vector2(2, 0), {1, 0}, 4, 1 << LayerConstants::Obstacle)) return false;
    float away = target.x > here.x ? -1.f : 1.f;
    Vector2 goal = GamePlayUtility::CalculateAttackPosition(here + Vector2(3 * away, 0), target, 0.8f * unit.Range());
    // The product is the distance gained away from the target. With the enemy at 10 and the target
    // at 4, away is 1: a goal at 12 gains 2, but one at 10.5 gains too little. Flying enemies need
    // no ground.
    if ((goal.x - here.x) * away < 1 || (unit.isGrounded && !AttackPlace::HasGround({goal.x, here.y}))) return false;
    unit.DoMoveBack(goal);
    return true;
}
