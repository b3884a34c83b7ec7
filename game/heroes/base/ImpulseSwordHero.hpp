#pragma once
#include "game/heroes/base/BaseSwordHero.hpp"

// Base class of sword heroes whose combo steps move them by impulses. Each kind of attack has its own damage and knock; heroes
// override what differs.
struct COMPONENT_BASE(ImpulseSwordHero, BaseSwordHero) {
    void AddMoveComboAttack(int index, bool isMoveBack) override;
    void MoveComboAtk(Vector2 impulse) override;
    void UpdateRotate() override;  // also turns the hero during attacks, between "start_rotate" and "end_rotate"
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override;

protected:
    virtual void HitOnGround(DynamicUnit& victim, AnimationType stroke);
    virtual void HitInAir(DynamicUnit& victim, AnimationType stroke);
    virtual void HitInDash(DynamicUnit& victim) { DealBlow(victim, dashAttackDamagePercent, AttackType::ComboNormal, 4); }
    virtual void HitCharged(DynamicUnit& victim) { DealBlow(victim, attackChargeDamagePercent, AttackType::ComboNormal, 5); }
    virtual void HitChargedInAir(DynamicUnit& victim) {
        DealBlow(victim, airAttackChargeDamagePercent, AttackType::ComboNormal, 6);
    }

private:
    // The attack during which the hero may turn. Not a bool, since an interrupted attack never sends "end_rotate".
    AnimationType canRotateAttack = none;
};
