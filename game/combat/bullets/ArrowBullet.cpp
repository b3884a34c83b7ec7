#include "game/combat/bullets/ArrowBullet.hpp"

#include "engine/physics/CircleCollider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"

REGISTER(ArrowBullet);

void ArrowBullet::OnInit(Hook) {
    timeRemain = (End() - Position()).Length() / speed + 0.2f;
    bulletData.onEnter += {this, &ArrowBullet::ShowImpactEffect};  // after its owner's part
}

void ArrowBullet::OnUpdate(Hook) {
    if (!IsRunning()) return;
    timeRemain -= Clock::delta;
    if (speedUp > 1) speedUp -= Clock::delta;
    if (timeRemain <= 0) return Arrive();
    float step = speed * Clock::delta;
    bool isArriving = (End() - Position()).Length() <= Reach(step);
    Vector2 way = (isArriving ? End() : Next(step)) - Position();
    if (StopAtScenery(way)) return;
    if (isArriving) return Arrive();
    SetPosition(Position() + way);
    if (isAutoRotation) TurnTo(way);
}

// A sweep of the collider, because a fast bullet can cross the ground's line between two physics steps.
bool ArrowBullet::StopAtScenery(Vector2 way) {
    if (!Scenery() || way == Vector2()) return false;
    constexpr float skin = 0.02f;  // so that an end point on the ground counts as touching it
    auto* circle = Get<CircleCollider>();
    float radius = circle ? circle->radius * bulletData.localScale : skin;
    RayHit hit = Physics::Cast(Position(), way, way.Length(), Scenery(), radius);
    if (!hit) return false;
    SetPosition(hit.point);
    HitScenery();
    return true;
}

Vector2 ArrowBullet::Next(float distance) { return Position() + (End() - Position()).Normalized() * distance; }

void ArrowBullet::HitScenery() {
    if (isShowImpactOnFinsh) ShowImpactEffect();
    Dispose();
}
void ArrowBullet::Arrive() {
    if (isShowImpactOnFinsh) ShowImpactEffect();
    Finish();
}
void ArrowBullet::ShowImpactEffect() {
    if (impactEffectPrefab) GamePlayUtility::GetAndInitEffect(*impactEffectPrefab, {.position = Position()});
}
