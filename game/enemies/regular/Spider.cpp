#include "engine/physics/CapsuleCollider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Hangs from the ceiling and spits. It cannot be moved, and falls when it dies.
struct COMPONENT(Spider, BaseEnemy) {
    bool CanMove() const override { return false; }
    bool CanMoveJump() const override { return false; }
    bool CanKnockout() const override { return false; }
    void AddForceUnit(Vector2, float) override {}
    void AddForceUnit(float, Vector2, float) override {}
    void AddForceUnitXY(Vector2, float, float) override {}

    // Keeps the same looping animation until the spider dies. It shoots at the "attack_range" events of this animation.
    void SetAnimationState(StateType) override {}
    void OnInit(Hook) override {
        SetAnimation({idle, true, false});
        OnDead += {this, &Spider::HandleOnDead};
        Hang(3, 0);
    }
    void HandleOnDead() {
        SetAnimation({die, false, false});
        Hang(GetCapsuleColliderSize().y / 2, 3);
        Delay(GetTimeAnimDie(), {this, &Spider::PlayUnitDisable});  // normally done by the state Die, which the spider ignores
    }
    void Hang(float height, float gravity) {
        auto* body = Object().Get<CapsuleCollider>();
        body->offset.y = height;
        gravityScale = gravity;  // the end of a freeze restores this value
        SetGravityScale(gravity);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BaseEnemy::HandleOnAnimationEvent(type, event);
        if (event != AnimationEventType::attack_range || !bullet || isDead) return;
        Vector2 aim = target ? GamePlayUtility::RandomPosition(target->MiddlePosition(), 1, 1)
                             : BulletPosition() + Direction() * 15 - Vector2(0, isGrounded ? 0.f : 3.f);
        GamePlayUtility::GetAndInitBullet(
            *bullet,
            {.attacker = this, .endPosition = aim, .onEnter = {this, &Spider::HandleOnBulletTrigger}, .canTriggerFinish = true});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        if (victim) victim->TakeDamage({DamageRandom(), damageType, attackType, this});
    }
};
