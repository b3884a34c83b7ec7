/*
 * Turns marked bones of a unit's skeleton into scene objects and gathers the contacts of its hit
 * boxes. OnSetReference builds the objects from the bone names; Init then subscribes to the hit
 * boxes, whose contacts leave through the unit's own two events.
 */
#include "game/combat/units/UnitCollision.hpp"

#include "engine/skeleton/BoneFollower.hpp"
#include "engine/skeleton/BoundingBoxFollower.hpp"
#include "game/combat/LayerConstants.hpp"

REGISTER(UnitCollision);

static bool Contains(const std::string& name, std::string_view part) { return name.find(part) != name.npos; }

void UnitCollision::OnSetReference(Hook) {
    auto* figure = Object().GetInChildren<SkeletonAnimation>();
    if (!figure || !figure->skeleton) return;
    SceneObject& body = *Object().Child(0);
    for (const BoneData& bone : figure->skeleton->bones) {
        bool isHitBox = Contains(bone.name, "hitbox"), isTurned = bone.name == "rotate";
        // "head" and "rotate" must match exactly, the others only in part: "hitbox_2" is taken,
        // "head_2" is not. Case matters.
        if (!isHitBox && !isTurned && bone.name != "head" && !Contains(bone.name, "target_fx") &&
            !Contains(bone.name, "Die_Position"))
            continue;
        // Existing objects and components are reused, so a template that already contains them
        // gets no duplicates.
        SceneObject* found = body.Find(bone.name);
        SceneObject& object = found ? *found : SceneObject::Make(bone.name, body);
        BoneFollower& follower = object.GetOrAdd<BoneFollower>();
        follower.bone = bone.name;
        if (isTurned) follower.mode = BoneMode::Override;
        if (!isHitBox) continue;
        object.layer = LayerConstants::AttackAny;
        object.GetOrAdd<BoundingBoxFollower>().slot = bone.name;
        object.GetOrAdd<HitboxCollision>();
    }
}

void UnitCollision::Init() {
    for (HitboxCollision& hitbox : Object().GetAllInChildren<HitboxCollision>()) {
        // A hit box that is switched on later stays unconnected until the next Init.
        if (!hitbox.IsActive()) continue;
        hitbox.OnTrigger += {this, &UnitCollision::HandleOnTrigger};
        hitbox.OnTriggerObstacle += {this, &UnitCollision::HandleOnTriggerObstacle};
    }
}
