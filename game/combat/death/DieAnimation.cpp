/*
 * Builds the flying upper half of a unit in code. Throw makes a parent object with collider, body
 * and this component, and below it a model that takes over the unit's skeleton, skins and draw
 * order. It then starts the flight and the delay until PlayUnitDisable, while collisions switch
 * the model to its landing animation.
 */
#include "game/combat/death/DieAnimation.hpp"

#include "engine/core/Random.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/skeleton/BoneFollower.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/DynamicUnit.hpp"

constexpr float streng = 15;
constexpr const char* topMarker = "Die_Position_Top";  // the bone at which a burst appears when the upper half dissolves

DieAnimation& DieAnimation::Throw(const DynamicUnit& unit, bool isMoveLeft, float timeWaitToDisable, Action<> onLane) {
    SceneObject& object = SceneObject::Make("Upper half", *unit.Object().Parent());
    object.layer = LayerConstants::OnlyHitGroundAndObstacle;
    object.SetPosition(unit.Position());
    object.SetLocalScale(unit.Object().LocalScale());
    SceneObject& model = SceneObject::Make("Model", object);
    // Only the model is mirrored for the facing; the parent keeps the unit's own scale.
    model.SetLocalScale({unit.IsLeft() ? -1.f : 1.f, 1});
    const SkeletonAnimation& whole = *unit.unitAnimation->animator;
    SkeletonAnimation& half = model.Add<SkeletonAnimation>();
    half.skeleton = whole.skeleton;
    half.skins = whole.skins;
    half.order = whole.order;
    half.Initialize();
    // Skeletons without this bone get no marker, so the search in PlayUnitDisable finds nothing
    // for them.
    for (const BoneData& bone : half.skeleton->bones)
        if (bone.name == topMarker) SceneObject::Make(topMarker, model).Add<BoneFollower>().bone = topMarker;
    bool isFlying = unit.IsExistAnimation(AnimationType::die_flying_upper);
    half.SetAnimation(0, NameOf(isFlying ? AnimationType::die_flying_upper : AnimationType::die_fly_upper), false);

    CapsuleCollider& collider = object.Add<CapsuleCollider>();
    collider.size = {0.4f, 0.4f};
    collider.offset = {0, 0.2f};
    Body& body = object.Add<Body>();
    body.mass = 1.5f;
    // Multiplied by streng, the impulse is 6 to 7.5 sideways and 7.5 to 15 upwards; with mass 1.5
    // that gives speeds of 4 to 5 and 5 to 10.
    body.AddImpulse(Vector2(CosmeticRandom::Between(0.4f, 0.5f) * (isMoveLeft ? -1 : 1), CosmeticRandom::Between(0.5f, 1)) *
                    streng);

    // The Body has to be added before this component, because OnCreate subscribes to its
    // collisions.
    DieAnimation& thrown = object.Add<DieAnimation>();
    thrown.skeleton = half;
    thrown.onLane = std::move(onLane);
    thrown.Delay(timeWaitToDisable, {thrown, &DieAnimation::PlayUnitDisable});
    return thrown;
}

void DieAnimation::OnCreate(Hook) {
    // Contacts in the first 0.2 seconds are ignored; otherwise ground touched at the start would
    // stop the throw at once.
    timeCanLand = Clock::now + 0.2;
    Get<Body>()->OnCollisionEnter += {this, &DieAnimation::HandleOnCollisionEnter};
}

void DieAnimation::HandleOnCollisionEnter() {
    if (Clock::now < timeCanLand) return;
    // Each later contact comes through here again: it restarts the landing animation and repeats
    // onLane.
    skeleton->SetAnimation(0, NameOf(AnimationType::die_landing_upper), false);
    Get<Body>()->SetVelocity({});
    onLane();
}

void DieAnimation::PlayUnitDisable() {
    Object().GetOrAdd<ChangeColorUnit>().PlayUnitDisable(1, {Object(), &SceneObject::Destroy}, Object().Find(topMarker));
}
