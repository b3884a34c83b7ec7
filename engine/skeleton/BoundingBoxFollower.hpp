// A trigger with the shape of the box that a slot currently shows; it has no shape while the slot is empty. Its object needs a
// BoneFollower on the slot's bone.
#pragma once
#include "engine/physics/PolygonCollider.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"

struct COMPONENT_BASE(BoundingBoxFollower, PolygonCollider) {
    FIELD(SlotName, slot);

    void OnCreate(Hook) override { isTrigger = true; }
    void OnFollow(Hook) override;

private:
    const Skeleton::Attachment* shown = nullptr;
};
