/*
 * At the ground it runs HandleOnFinish, reports null through onEnter, and only then disposes of
 * itself.
 */
#include "game/combat/bullets/HitGroundBullet.hpp"

REGISTER(HitGroundBullet);

void HitGroundBullet::HitScenery() {
    HandleOnFinish();
    bulletData.onEnter(*this, nullptr);
    Dispose();
}
void HitGroundBullet::HandleOnEnter(Collider& other) {
    if (!isOnlyHitGround) ArrowBullet::HandleOnEnter(other);
}
