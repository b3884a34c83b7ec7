/*
 * A flying enemy that fires an orb from its muzzle at each attack event, after the base class has
 * handled the event.
 */
#include "game/enemies/base/EnemyShots.hpp"
#include "game/enemies/base/FlyableEnemy.hpp"

// Hovers and shoots orbs. Vuzozudi summons it.
struct COMPONENT(EvilEye, FlyableEnemy) {
    CHILD(SceneObject, target_fx_attack);
    FIELD(float, damagePercent, 100);

    Vector2 BulletPosition() const override { return target_fx_attack->Position(); }
    void PlayUnitDisable() override {}
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        FlyableEnemy::HandleOnAnimationEvent(type, event);
        // The field is a percentage: the default 100 passes 1.
        if (event == AnimationEventType::attack) EnemyShots::Orb(*this, damagePercent / 100);
    }
};
