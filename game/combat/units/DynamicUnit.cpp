/*
 * Joins the parts of a unit and passes events between them. OnSetReference adds the components
 * that are missing, OnCreate looks them up, OnSetData gives the stats to the skills, and OnInit
 * subscribes the handlers and resets the state for a spawn. Each step relies on the ones before
 * it. Afterwards the handlers turn changes of stats, effects and contacts into calls to the
 * component concerned.
 */
#include "game/combat/units/DynamicUnit.hpp"

#include "game/battle/map/MapBound.hpp"
#include "game/combat/CombatTiming.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/animation/PlayEffectByFrame.hpp"
#include "game/combat/animation/ShadowUnit.hpp"
#include "game/combat/animation/UnitAnimation.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/combat/movement/UnitJump.hpp"
#include "game/combat/movement/UnitMoveSkill.hpp"
#include "game/combat/movement/UnitMoveSkillPhysic.hpp"
#include "game/combat/movement/UnitMovement.hpp"
#include "game/combat/movement/UnitNavMovement.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/UnitSkill.hpp"
#include "game/combat/units/UnitCollision.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/TurnUnit.hpp"

REGISTER(DynamicUnit);

// Sets the dash and jump distances and speeds that match the unit's animations.
static void TakeTiming(DynamicUnit& unit, const UnitTiming& timing) {
    unit.distanceDash = timing.dash;
    unit.dashSpeed = timing.dashSpeed;
    unit.distanceJump = timing.jump;
    unit.jumpSpeed = timing.jumpSpeed;
}

static void AddShadow(DynamicUnit& unit) {
    // A shadow that already exists is kept, so a second call adds nothing.
    if (unit.Object().GetInChildren<ShadowUnit>()) return;
    SceneObject& object = SceneObject::Make("Shadow", unit.Object());
    SpriteRenderer& renderer = object.Add<SpriteRenderer>();
    renderer.sprite = SpriteRef::Find("Effects/Particles/Shadow_00");
    renderer.layer = SortingLayer::Unit;
    renderer.order = -1;
    // The shadow grows with the collider: a width of 2 doubles it in both directions.
    object.SetLocalScale(Vector2(1, 1) * unit.GetCapsuleColliderSize().x);
    object.Add<ShadowUnit>();
}

void DynamicUnit::OnSetReference(Hook) {
    // A unit without an entry keeps the distances and speeds it already has.
    if (const UnitTiming* timing = CombatTiming::Of(Name())) TakeTiming(*this, *timing);

    SceneObject& object = Object();
    // The search is for the interface, so a unit with an animation class of its own does not get a
    // second one.
    if (!Get<IAnimation>()) object.Add<UnitAnimation>();
    object.GetOrAdd<UnitCollision>();
    object.GetOrAdd<UnitSkill>();
    object.GetOrAdd<ChangeColorUnit>();
    // Either kind of movement is enough. Adding UnitMovement beside a UnitNavMovement would
    // disable the latter, because OnCreate prefers UnitMovement.
    if (!Get<UnitMovement>() && !Get<UnitNavMovement>()) object.Add<UnitMovement>();
    object.GetOrAdd<UnitJump>();
    object.GetOrAdd<UnitDash>();
    object.GetOrAdd<UnitMoveSkill>();
    object.GetOrAdd<UnitMoveSkillPhysic>();
    object.GetOrAdd<UnitWalls>();
    AddShadow(*this);
}

void DynamicUnit::OnCreate(Hook) {
    unitAnimation = Get<IAnimation>();
    unitSkill = Get<UnitSkill>();
    unitMovement = Get<UnitMovement>();
    if (!unitMovement) unitMovement = Get<UnitNavMovement>();
    unitJump = Get<UnitJump>();
    unitDash = Get<UnitDash>();
    unitMoveSkill = Get<UnitMoveSkill>();
    unitMoveSkillPhysic = Get<UnitMoveSkillPhysic>();
    turnUnit = Get<TurnUnit>();
    shadow = Object().GetInChildren<ShadowUnit>();
    // Both points may be missing; MiddlePosition and HeadPosition then fall back to the unit's
    // position.
    midPosition = Object().Find("rotate");
    topPosition = Object().Find("head");
    defaultSortingOrder = unitAnimation->animator->order;
}

void DynamicUnit::OnSetData(Hook) { unitSkill->SetData(*unitData, isForceLevel); }

void DynamicUnit::OnInit(Hook) {
    if (turnUnit) turnUnit->Init();
    unitAnimation->Init();
    SetSkin(skinName);
    SetDefaultOrderLayer();
    if (shadow) shadow->Show();

    unitAnimation->OnAnimationEvent += {this, &DynamicUnit::HandleEvent};
    OnDealDamage += {this, &DynamicUnit::HandleOnDealDamage};
    OnStatChange += {this, &DynamicUnit::HandleOnStatChange};
    OnLandChange += {this, &DynamicUnit::HandleOnLandChange};
    OnEffectCheck += {this, &DynamicUnit::HandleOnEffectCheck};
    OnFallFromGround += {this, [](DynamicUnit& self) { self.SetActiveShadow(false); }};
    auto* collision = Get<UnitCollision>();
    collision->Init();
    collision->OnTrigger += {this, &DynamicUnit::HandleOnTrigger};
    collision->OnTriggerObstacle += {this, &DynamicUnit::HandleOnTriggerObstacle};

    for (Ref<IMovement> driver : {unitMovement, unitJump, Ref<IMovement>(unitDash), unitMoveSkill, unitMoveSkillPhysic})
        driver->Init();
    // Ready passives subscribe to the unit's events in this call, so it relies on the readiness
    // set in OnSetData.
    unitSkill->Init();

    // OnDisable leaves these flags alone, so values from an earlier spawn have to be cleared here.
    isKnocking = isDashing = isHolding = immune = isImmune = false;
    readyToAttack = cancelAnim = true;
    target = nullptr;
    lookDirection = 0;
    SetRotationCharacter(0);
    SetAnimationState(StateType::Idle);
    // A unit that is no valid target ends here, without an attack offset, a health bar or a start
    // effect.
    if (!IsValidTarget()) return;
    // Adds up to a fifth of the melee distance: a distance of 2 gives a value from 0 to 0.4, drawn
    // once per spawn.
    distanceAttackRandom = MathUtility::Random(0.f, distanceMeleeAttack / 5);
    SpawnHealthBar();
    Get<ChangeColorUnit>()->ChangeStartEffect();
}

void DynamicUnit::OnDisable(Hook) {
    StopMoveAll();
    unitAnimation->ClearTracks();
    canTakeDamage = false;
    target = nullptr;
}

void DynamicUnit::OnUpdate(Hook) {
    UpdateRotate();
    FollowHolder();
}

void DynamicUnit::HandleOnStatChange(DynamicUnit&, StatType type, float, float to) {
    // Passes the new speed on only during a movement.
    if (type == StatType::MoveSpeed && unitMovement->IsMoving()) unitMovement->moveSpeed = to;
    if (type == StatType::AttackSpeed) UpdateAttackAnimationSpeed();
}
void DynamicUnit::SetBaseStat(StatType type, float value) {
    IUnit::SetBaseStat(type, value);
    // The base speed is the divisor of the animation speed, so the ratio has to be computed again.
    if (type == StatType::AttackSpeed) UpdateAttackAnimationSpeed();
}
void DynamicUnit::UpdateAttackAnimationSpeed() {
    // An attack speed of 1.5 on a base of 1 plays the animation at 1.5. With a base of 0 the old
    // speed stays, which avoids a division by zero.
    if (BaseAttackSpeed() > 0) unitAnimation->SetSpeed(AttackSpeed() / BaseAttackSpeed());
}

void DynamicUnit::HandleOnEffectCheck(DynamicUnit&, DynamicEffect& effect) {
    // Only ever clears the flag, so a refusal by another handler is kept.
    if (effect.IsHardControl() && Immune()) effect.canApply = false;
}

void DynamicUnit::HandleOnTrigger(DynamicUnit& unit, Collider& collider) {
    if (&unit == this || unit.teamType == teamType) return;
    // Tells whether a handler of OnHitBoxTrigger counted a hit. If hitCount is 3 before and after
    // the call, no hit effect appears; if it has become 4, the effect is shown on the other unit.
    int before = hitCount;
    OnHitBoxTrigger(*this, unit, collider);
    if (hitCount == before) return;
    if (auto* player = Get<PlayEffectByFrame>()) player->ShowHit(unit);
}

void DynamicUnit::ShowFXTakeDamage() { Get<ChangeColorUnit>()->ShowTakeDamage(); }

void DynamicUnit::OnContactEnter(Collider& other) {
    // Reacts only while the unit is flying from a knock and out of control, so walking against the
    // edge of the map has no effect.
    if (!ControlAvailable() && other.Get<MapBound>() && IsAnimation(AnimationType::knock_flying)) OnCollissionMapBound();
}

// ---- positions

Vector2 DynamicUnit::HeadPosition() const { return topPosition ? topPosition->Position() : Position(); }
Vector2 DynamicUnit::MiddlePosition() const { return midPosition ? midPosition->Position() : Position(); }
Vector2 DynamicUnit::BulletPosition() const {
    // Uses the first point only, and the position from IUnit if there is none.
    return bulletPoints.empty() ? IUnit::BulletPosition() : bulletPoints[0]->Position();
}
Vector2 DynamicUnit::GetCustomUnitPosition(float offsetX, float offsetY) const {
    // offsetX counts forward: with a direction of -1, an offset of 2 lies 2 to the left. offsetY
    // is not mirrored.
    return Position() + Vector2(Direction().x * offsetX, offsetY);
}
