/*
 * Turns collider contacts into callbacks for a bullet's owner. SetData stores the parameters and
 * registers the bullet with its attacker, Init places and activates it, and from then on contacts
 * pass through the filters in HandleOnEnter. Finish and Dispose both end it, but only Finish calls
 * onFinish. The flag isRunning is true from Init to Dispose and gates both contact handlers.
 */
#include "game/combat/bullets/IBullet.hpp"

#include "engine/physics/CircleCollider.hpp"
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/units/DynamicUnit.hpp"

DynamicUnit* IBullet::Attacker() const { return bulletData.attacker.Get(); }
bool IBullet::IsBulletAlly() const { return Attacker() && Attacker()->teamType == TeamType::Ally; }

void IBullet::OnCreate(Hook) {
    auto* found = Get<Collider>();
    // A collider from the template is kept, whatever its shape; a circle is added only if there is
    // none.
    Collider& collider = found ? *found : Object().Add<CircleCollider>();
    collider.isTrigger = true;
    collider.OnTriggerEnter += {this, [](IBullet& self, Collider& other) { self.HandleOnEnter(other); }};
    collider.OnTriggerExit += {this, [](IBullet& self, Collider& other) { self.HandleOnExit(other); }};
}

void IBullet::SetData(const BulletData& data) {
    bulletData = data;
    // Dispose undoes this registration with RemoveBullet.
    if (DynamicUnit* attacker = Attacker()) attacker->AddBullet(*this);
    RunHook(Hook::SetData);
}
void IBullet::Init() { RunHook(Hook::Init); }
void IBullet::OnInit(Hook) {
    Vector2 start = bulletData.startPosition.value_or(Position()), way = bulletData.endPosition - start;
    SetPosition(start);
    TurnTo(way);
    Object().layer = bulletData.layerDetect;
    isRunning = true;
    // Activation comes last, so that position, rotation and layer are already set when the object
    // becomes active.
    SetActive(true);
}
void IBullet::TurnTo(Vector2 way) {
    Object().SetRotation(Transform{way.x, way.y}.Degrees());
    // Keeps the sprite upright when the bullet flies left.
    Object().SetLocalScale(Vector2(1, way.x < 0 ? -1 : 1) * bulletData.localScale);
}

void IBullet::Finish() {
    bulletData.onFinish(*this);
    Dispose();
}
void IBullet::Dispose() {
    // The flag is set before the hooks run, so a Revoke hook that calls Dispose again returns here
    // instead of recursing.
    if (std::exchange(isDispose, true)) return;
    isRunning = false;
    RunHook(Hook::Revoke);
    if (DynamicUnit* attacker = Attacker()) attacker->RemoveBullet(*this);
    PushToPool();
}
void IBullet::PushToPool() {
    if (auto pool = BulletPool::Instance()) pool->Despawn(*this);
}

void IBullet::HandleOnEnter(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    if (!isRunning || !unit || !unit->IsValidTarget()) return;
    if (unit == Attacker() && !bulletData.canTriggerOwner) return;
    TeamType wanted = bulletData.teamType.value_or(TeamType::All);
    if (wanted != TeamType::All && unit->teamType != wanted) return;
    bulletData.onEnter(*this, unit);
    // onEnter may have disposed of the bullet. Without the second check of isRunning, onFinish
    // would still be called after its end.
    if (isRunning && bulletData.canTriggerFinish) Finish();
}
void IBullet::HandleOnExit(Collider& other) {
    if (auto* unit = other.Get<DynamicUnit>(); unit && isRunning) bulletData.onExit(*this, unit);
}
