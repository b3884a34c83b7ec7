// A trigger with the form of the box that a slot shows, and none while it shows nothing. It lies on the slot's bone: its object
// has a BoneFollower.
#pragma once
#include "engine/physics/PolygonCollider.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"

struct COMPONENT_BASE(BoundingBoxFollower, PolygonCollider) {
    FIELD(std::string, slot);

    void OnCreate(Hook) override { isTrigger = true; }
    void OnFollow(Hook) override;

private:
    const Skeleton::Attachment* shown = nullptr;
};
