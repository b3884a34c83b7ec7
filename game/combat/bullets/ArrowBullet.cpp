#include "game/combat/bullets/ArrowBullet.hpp"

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
    float step = speed * Clock::delta;
    if ((End() - Position()).Length() <= Reach(step) || timeRemain <= 0) return Arrive();
    Vector2 way = Next(step) - Position();
    if (RayHit wall = Scenery() ? Physics::Cast(Position(), way, way.Length(), Scenery()) : RayHit()) {
        SetPosition(wall.point);
        return HitScenery();
    }
    SetPosition(Position() + way);
    if (isAutoRotation) TurnTo(way);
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
