#include "game/heroes/base/BaseSwordHero.hpp"

#include "engine/physics/Body.hpp"
#include "game/combat/CombatTiming.hpp"

REGISTER(BaseSwordHero);

void BaseSwordHero::OnSetReference(Hook) {
    if (const UnitTiming* timing = Timing()) moveComboAttacks = timing->steps;
}

// Of the combo on the ground.
static int GroundStepOf(AnimationType stroke) {
    using enum AnimationType;
    return stroke == attack ? 0 : stroke >= attack_1 && stroke <= attack_3 ? 1 + int(stroke) - int(attack_1) : -1;
}

void BaseSwordHero::SetAnimation(AnimationRequest request) {
    if (request.type == attack) hitboxComboAttack = -1;
    BaseHero::SetAnimation(std::move(request));
}

void BaseSwordHero::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    BaseHero::HandleOnAnimationEvent(type, event);
    if (event == AnimationEventType::move_combo) AddMoveComboAttack(GroundStepOf(type), false);
    if (event == AnimationEventType::move_combo_back) AddMoveComboAttack(GroundStepOf(type), true);
}

// Against who cannot be pushed he stays where he is.
void BaseSwordHero::AddMoveComboAttack(int index, bool isMoveBack) {
    if (index < 0 || index >= int(moveComboAttacks.size()) || (hitboxComboAttack >= 0 && !CanGetHitEnemy)) return;
    float way = moveComboAttacks[size_t(index)];
    if (way > 0) DoMoveSkill(GetCustomUnitPosition(isMoveBack ? -way : way, 0), moveComboSpeed);
}

void BaseSwordHero::HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) {
    BaseHero::HandleOnHitBoxTrigger(attacker, victim, collider);
    CanGetHitEnemy = false;
    hitboxComboAttack = GroundStepOf(AnimationTypeCurrent());
    if (hitboxComboAttack < 0 || victim.isDead) return;
    CanGetHitEnemy = !victim.Immune();
    if (hitboxComboAttack >= int(moveComboAttackHitboxs.size())) return;
    float speed = moveComboAttackHitboxs[size_t(hitboxComboAttack)], mass = victim.myRigid->mass;
    victim.DoKnockBase(*this, Direction() * (mass * mass * speed), KnockoutType::KnockBack_Normal, 1);
}
