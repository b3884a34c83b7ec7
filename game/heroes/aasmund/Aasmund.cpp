#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/BaseSwordHero.hpp"

// The guardian: slow, heavy blows with a great sword.
COMPONENT(Aasmund, BaseSwordHero) {
    FIELD(float, chargeAtkForce);  // pushes the victims of the charged attack ahead

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BaseSwordHero::HandleOnAnimationEvent(type, event);
        if (IsAnimation(air_attack_3)) StopIECanEndAnimJump();  // it plays to its end even if he lands
    }

    // His combo steps are impulses, and moveComboSpeed holds the gravity scale during each.
    void AddMoveComboAttack(int index, bool isMoveBack) override {
        if (std::optional<float> push = GetComboPush(index, isMoveBack)) MoveComboAtk(Direction() * *push);
    }
    void MoveComboAtk(Vector2 direction) override {
        if (size_t step = size_t(comboAttackIndex); step < moveComboSpeed.size())
            AddForceUnit(moveComboSpeed[step], direction, 3);
    }

    void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider) override {
        BaseSwordHero::HandleOnHitBoxTrigger(attacker, victim, collider);
        victim.lastCollider2D = collider;
        AnimationType stroke = AnimationTypeCurrent();
        if (GamePlayUtility::IsAnimationComboAttack(stroke)) {
            if (canDoHit) isGrounded ? HitOnGround(victim, stroke) : HitInAir(victim, stroke);
        } else if (GamePlayUtility::IsAnimationDashAttack(stroke)) {
            Land(victim, dashAttackDamagePercent, AttackType::ComboNormal, 4);
        } else if (stroke == attack_charge) {
            Land(victim, attackChargeDamagePercent, AttackType::ComboNormal, 5);
            victim.AddForceOtherUnit(Direction(), chargeAtkForce);
        } else if (stroke == air_attack_charge) {
            Land(victim, airAttackChargeDamagePercent, AttackType::ComboNormal, 6);
        }
    }

private:
    void HitOnGround(DynamicUnit & victim, AnimationType stroke) {
        if (stroke == attack_3) Land(victim, attack4DamagePercent, AttackType::ComboNormal, 1);
        else Land(victim, attackDamagePercent * (stroke == attack_1 ? 0.5f : 1), AttackType::ComboNormal, 0);
    }
    void HitInAir(DynamicUnit & victim, AnimationType stroke) {
        if (stroke != air_attack_3)
            return Land(victim, attackDamagePercent, AttackType::ComboAir, stroke == air_attack_2 ? 7 : 2);
        Land(victim, attack4DamagePercent, AttackType::ComboAir, 3);
        DriveDown(victim, 0, 200);
    }
};
