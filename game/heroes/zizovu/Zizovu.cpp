#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/BaseSwordHero.hpp"

// The reaper: wide sweeps of a scythe, many of which hit twice for half the damage.
COMPONENT(Zizovu, BaseSwordHero) {
    FIELD(float, chargeAtkForce);  // the last hit of the charged attack drags its victims in

    // Her combo steps are impulses, not driven moves.
    void AddMoveComboAttack(int index, bool isMoveBack) override {
        if (std::optional<float> push = GetComboPush(index, isMoveBack)) MoveComboAtk(Direction() * *push);
    }
    void MoveComboAtk(Vector2 direction) override { AddForceUnit(direction * (myRigid->mass * myRigid->mass), 1); }

    void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider) override {
        BaseSwordHero::HandleOnHitBoxTrigger(attacker, victim, collider);
        victim.lastCollider2D = collider;
        AnimationType stroke = AnimationTypeCurrent();
        if (GamePlayUtility::IsAnimationComboAttack(stroke)) {
            if (canDoHit) isGrounded ? HitOnGround(victim, stroke) : HitInAir(victim, stroke);
        } else if (GamePlayUtility::IsAnimationDashAttack(stroke)) {
            Land(victim, dashAttackDamagePercent, AttackType::ComboNormal, 4);
        } else if (stroke == attack_charge) {
            Land(victim, attackChargeDamagePercent * 0.25f, AttackType::ComboNormal, indexHitBox == 3 ? 5 : 0);
            if (indexHitBox == 3) victim.AddForceOtherUnit(Direction() * -1, chargeAtkForce);
        } else if (stroke == air_attack_charge) {
            Land(victim, airAttackChargeDamagePercent * 0.5f, AttackType::ComboNormal, indexHitBox == 0 ? 6 : 7);
        }
    }

private:
    void HitOnGround(DynamicUnit & victim, AnimationType stroke) {
        if (stroke == attack_3) Land(victim, attack4DamagePercent * 0.5f, AttackType::ComboNormal, indexHitBox == 1 ? 1 : 0);
        else Land(victim, attackDamagePercent * (stroke == attack_2 ? 0.5f : 1), AttackType::ComboNormal, 0);
    }
    void HitInAir(DynamicUnit & victim, AnimationType stroke) {
        if (stroke != air_attack_3)
            return Land(victim, attackDamagePercent * (stroke == air_attack_2 ? 0.5f : 1), AttackType::ComboAir, 2);
        if (indexHitBox == 0) return DoKnockByData(victim, 2);
        Land(victim, attack4DamagePercent, AttackType::ComboAir, 3);
        DriveDown(victim, 200, 200);
    }
};
