/*
 * Feeds sword attacks from two sides: animation events open and close the time for turning, and
 * hit box contacts are sorted by the current animation into one virtual method for each kind of
 * attack. The base class handles each event and contact as well. Combo pushes come from
 * GetComboPush and go out as forces.
 */
#include "game/heroes/base/ImpulseSwordHero.hpp"

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"

void ImpulseSwordHero::AddMoveComboAttack(int index, bool isMoveBack) {
    // A push of zero is still passed on; only a missing entry skips the call.
    if (std::optional<float> push = GetComboPush(index, isMoveBack)) MoveComboAtk(Direction() * *push);
}
// The factor is the mass squared: at mass 2, a push of 2.6 is passed on as 10.4.
void ImpulseSwordHero::MoveComboAtk(Vector2 impulse) { AddForceUnit(impulse * (myRigid->mass * myRigid->mass), 1); }

void ImpulseSwordHero::UpdateRotate() {
    // A lookDirection of 0 keeps the present facing.
    if (lookDirection != 0 && (IsAnimation(canRotateAttack) || CanRotate())) SetFlipCharacter(lookDirection < 0);
}
void ImpulseSwordHero::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    if (event == AnimationEventType::start_rotate) canRotateAttack = type;
    if (event == AnimationEventType::end_rotate) canRotateAttack = none;
    BaseSwordHero::HandleOnAnimationEvent(type, event);
}

void ImpulseSwordHero::HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) {
    BaseSwordHero::HandleOnHitBoxTrigger(attacker, victim, collider);
    victim.lastCollider2D = collider;
    AnimationType stroke = AnimationTypeCurrent();
    if (GamePlayUtility::IsAnimationComboAttack(stroke)) {
        // The choice depends on whether the hero is on the ground, not the victim. canDoHit holds
        // back combo strokes only.
        if (canDoHit) isGrounded ? HitOnGround(victim, stroke) : HitInAir(victim, stroke);
    } else if (GamePlayUtility::IsAnimationDashAttack(stroke)) HitInDash(victim);
    else if (stroke == attack_charge) HitCharged(victim);
    else if (stroke == air_attack_charge) HitChargedInAir(victim);
}

void ImpulseSwordHero::HitOnGround(DynamicUnit& victim, AnimationType stroke) {
    bool isLast = stroke == attack_3;
    DealBlow(victim, isLast ? attack4DamagePercent : attackDamagePercent, AttackType::ComboNormal, isLast ? 1 : 0);
}

// The last air attack first lifts its victims, so that its second hit reaches them.
void ImpulseSwordHero::HitInAir(DynamicUnit& victim, AnimationType stroke) {
    if (stroke != air_attack_3) return DealBlow(victim, attackDamagePercent, AttackType::ComboAir, 2);
    // The first hit box only knocks; the damage comes with the later one.
    if (indexHitBox == 0) return DoKnockByData(victim, 2);
    DealBlow(victim, attack4DamagePercent, AttackType::ComboAir, 3);
    DriveDown(victim, 200, 200);
}
