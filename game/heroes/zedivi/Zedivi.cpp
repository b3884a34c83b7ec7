#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/BaseSwordHero.hpp"

// The swordsman, with whom every player begins. His last stroke on the ground throws them up, his last in the air drives them
// into the ground.
COMPONENT(Zedivi, BaseSwordHero) {
    // These belong to strokes in several parts.
    bool IsAnimComboSkill() const override {
        return IsAnimation(skill_2) || IsAnimation(skill_2_1) || IsAnimation(skill_4_start) || IsAnimation(skill_4);
    }

    // Between these events he may turn in the middle of a stroke.
    void UpdateRotate() override {
        if (lookDirection != 0 && (canRotateAttack || CanRotate())) SetFlipCharacter(lookDirection < 0);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        if (event == AnimationEventType::start_rotate) canRotateAttack = true;
        if (event == AnimationEventType::end_rotate) canRotateAttack = false;
        if (event == AnimationEventType::air_attack_3) {
            SetCanGravityScale(false, 0.25f);
            SetVelocity({});
            DoMoveJump(Position() + Vector2(0, distanceJumpAttack), jumpAttackSpeed);
        }
        BaseSwordHero::HandleOnAnimationEvent(type, event);
    }

    // His combo steps are impulses, not driven moves.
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
        } else if (GamePlayUtility::IsAnimationDashAttack(stroke))
            Land(victim, dashAttackDamagePercent, AttackType::ComboNormal, 4);
        else if (stroke == attack_charge) Land(victim, attackChargeDamagePercent, AttackType::ComboNormal, 5);
        else if (stroke == air_attack_charge) Land(victim, airAttackChargeDamagePercent, AttackType::ComboNormal, 6);
    }

private:
    void HitOnGround(DynamicUnit & victim, AnimationType stroke) {
        bool isLast = stroke == attack_3;
        Land(victim, isLast ? attack4DamagePercent : attackDamagePercent, AttackType::ComboNormal, isLast ? 1 : 0);
    }
    void HitInAir(DynamicUnit & victim, AnimationType stroke) {
        if (stroke != air_attack_3) return Land(victim, attackDamagePercent, AttackType::ComboAir, 2);
        if (indexHitBox == 0) return DoKnockByData(victim, 2);  // only lifts them to where the last one meets them
        Land(victim, attack4DamagePercent, AttackType::ComboAir, 3);
        DriveDown(victim, 200, 200);
    }

    bool canRotateAttack = false;
};
