#include "game/combat/bullets/ArrowBullet.hpp"

#include "engine/physics/CircleCollider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"

REGISTER(ArrowBullet);

void ArrowBullet::OnInit(Hook) {
    timeRemain = (bulletData.endPosition - Position()).Length() / speed + 0.2f;
    bulletData.onEnter += {this, &ArrowBullet::ShowImpactEffect};  // called after the owner's callbacks
    bulletData.onFinish += {this, &ArrowBullet::HandleOnFinish};
}

void ArrowBullet::OnUpdate(Hook) {
    if (IsRunning()) Fly();
}
void ArrowBullet::Fly() {
    timeRemain -= Clock::delta;
    if (speedUp > 1) speedUp -= Clock::delta;
    if (timeRemain <= 0) return Finish();
    float step = speed * Clock::delta;
    Vector2 end = bulletData.endPosition;
    bool isArriving = (end - Position()).Length() <= Reach(step);
    Vector2 way = (isArriving ? end : Next(step)) - Position();
    if (StopAtScenery(way)) return;
    if (isArriving) return Finish();
    MoveBy(way);
}
void ArrowBullet::MoveBy(Vector2 way) {
    SetPosition(Position() + way);
    if (isAutoRotation && way != Vector2()) TurnTo(way);
}

// Casts the collider along the way, because a fast bullet can cross the ground between two physics steps.
bool ArrowBullet::StopAtScenery(Vector2 way) {
    // A bullet on the ground's layer must not hit itself.
    if (!Scenery() || way == Vector2() || Object().layer == LayerConstants::Ground) return false;
    constexpr float skin = 0.02f;  // radius of a bullet without a collider; not 0, so that it hits the ground on which it ends
    auto* circle = Get<CircleCollider>();
    float radius = circle ? circle->radius * bulletData.localScale : skin;
    RayHit hit = Physics::Cast(Position(), way, way.Length(), Scenery(), radius);
    if (!hit) return false;
    SetPosition(hit.point);
    HitScenery();
    return true;
}

Vector2 ArrowBullet::Next(float distance) { return Position() + (bulletData.endPosition - Position()).Normalized() * distance; }

void ArrowBullet::HitScenery() {
    HandleOnFinish();
    Dispose();
}
void ArrowBullet::HandleOnFinish() {
    if (isShowImpactOnFinsh) ShowImpactEffect();
}
void ArrowBullet::ShowImpactEffect() {
    if (impactEffectPrefab) GamePlayUtility::GetAndInitEffect(*impactEffectPrefab, {.position = Position()});
}
