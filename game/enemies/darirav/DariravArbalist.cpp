/*
 * Fires bolts from an enemy archer: an animation event creates the bullet, and its callback deals
 * the damage.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/enemies/base/EnemyShots.hpp"
#include "game/enemies/darirav/DariravSoldier.hpp"

// Shoots a bolt straight ahead at each "attack" event.
struct COMPONENT(DariravArbalist, DariravSoldier) {
    Ref<SceneObject> targetAttack;

    void OnCreate(Hook) override { targetAttack = Object().Find("target_fx_attack"); }
    // Without a child named target_fx_attack, the bolt starts at the middle of the body.
    Vector2 BulletPosition() const override { return targetAttack ? targetAttack->Position() : MiddlePosition(); }

    void SetAnimation(AnimationRequest request) override {
        // Swaps in attack_1 when BoolValue() is true. The shot depends on the event and not on the
        // animation type, so it works with both.
        if (request.type == attack && MathUtility::BoolValue()) request.type = attack_1;
        DariravSoldier::SetAnimation(std::move(request));
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        DariravSoldier::HandleOnAnimationEvent(type, event);
        if (event != AnimationEventType::attack || !bullet) return;
        GamePlayUtility::GetAndInitBullet(*bullet,
                                          {.attacker = this,
                                           .endPosition = EnemyShots::Aim(*this),
                                           .onEnter = {this, &DariravArbalist::HandleOnBulletTrigger},
                                           .canTriggerFinish = true});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        // victim can be null, and then nothing is hurt. Damage() is read at the hit, not at the
        // shot.
        if (victim) victim->TakeDamage({Damage(), damageType, attackType, this, true});
    }
};
