/*
 * Throws a part off a dying unit while the unit itself is pushed back. Init has to come before
 * Play, since it stores the unit and subscribes to the part's collisions. OnUpdate then turns the
 * part along its velocity until contact with the ground layer clears canUpdate.
 */
#include "game/combat/death/UnitPartDie.hpp"

#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitPartDie);

void UnitPartDie::Init(DynamicUnit& unit) {
    dynamicUnit = unit;
    skeletonUpper->Initialize();
    myRigid->SetVelocity({});
    // If the body sits on another object, that object returns to its parent's origin; if it shares
    // this one, the position is left alone.
    if (&myRigid->Object() != &Object()) myRigid->Object().SetLocalPosition({});
    myRigid->OnCollisionEnter += {this, &UnitPartDie::HandleOnCollisionEnter};
}

void UnitPartDie::Play() {
    DynamicUnit& unit = *dynamicUnit;
    unit.OnTriggerAnimation += {this, &UnitPartDie::HandleOnTriggerAnimation};
    unit.SetVelocity({});
    unit.myRigid->AddImpulse(GamePlayUtility::GetForceDirection(0, unit.IsLeft()) * forcePower);
    skeletonUpper->SetAnimation(0, die_upper, false);
    myRigid->SetVelocity({});
    // With forcePower 8 the unit's push is scaled by 8 and the part's by 9.6.
    myRigid->AddImpulse(GamePlayUtility::GetForceDirection(angle, unit.IsLeft()) * (1.2f * forcePower));
    canUpdate = true;
}

void UnitPartDie::OnUpdate(Hook) {
    Vector2 velocity = myRigid->Velocity();
    // A velocity near zero has no direction, so the last rotation is kept.
    if (canUpdate && velocity.Length() > 1e-5f) Object().SetRotation(Transform{velocity.x, velocity.y}.Degrees());
}

void UnitPartDie::HandleOnCollisionEnter(Collider& other) {
    if (other.Object().layer != LayerConstants::Ground) return;
    canUpdate = false;
    myRigid->SetVelocity({});
}

void UnitPartDie::HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType) {
    if (eventType == AnimationEventType::stop && IsActive()) unit.SetVelocity({});
}
