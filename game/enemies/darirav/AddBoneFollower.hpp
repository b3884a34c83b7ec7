#pragma once
#include <algorithm>

#include "engine/skeleton/BoneFollower.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"

// Adds a child object to a unit's template. The child follows the bone, stays upright and has the bone's name. Does nothing
// if there is no such bone.
inline void AddBoneFollower(SceneObject& unit, const std::string& bone) {
    auto* figure = unit.GetInChildren<SkeletonAnimation>();
    if (!figure || !figure->skeleton || unit.Find(bone)) return;
    if (std::ranges::none_of(figure->skeleton->bones, [&](const BoneData& each) { return each.name == bone; })) return;
    BoneFollower& follower = SceneObject::Make(bone, *unit.Child(0)).Add<BoneFollower>();
    follower.bone = bone;
    follower.rotation = false;
}
