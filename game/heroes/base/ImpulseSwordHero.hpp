#pragma once
#include "game/heroes/base/BaseSwordHero.hpp"

// What the sword heroes share: their combo steps are impulses instead of driven moves, and each kind of stroke hurts in its own
// way. A hero overrides what differs.
struct COMPONENT_BASE(ImpulseSwordHero, BaseSwordHero) {
    void AddMoveComboAttack(int index, bool isMoveBack) override;
    void MoveComboAtk(Vector2 impulse) override;
    void UpdateRotate() override;  // also in mid-stroke, between the events "start_rotate" and "end_rotate"
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override;

protected:
    virtual void HitOnGround(DynamicUnit& victim, AnimationType stroke);
    virtual void HitInAir(DynamicUnit& victim, AnimationType stroke);
    virtual void HitInDash(DynamicUnit& victim) { Land(victim, dashAttackDamagePercent, AttackType::ComboNormal, 4); }
    virtual void HitCharged(DynamicUnit& victim) { Land(victim, attackChargeDamagePercent, AttackType::ComboNormal, 5); }
    virtual void HitChargedInAir(DynamicUnit& victim) { Land(victim, airAttackChargeDamagePercent, AttackType::ComboNormal, 6); }

private:
    AnimationType canRotateAttack = none;  // the stroke that lets him turn; one that is cut off never raises "end_rotate"
};
