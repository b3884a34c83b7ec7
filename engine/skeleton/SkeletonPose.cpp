/*
 * Turns a skeleton's rest pose and its animations into a place for each bone relative to the
 * figure. The two SetToRest functions size the vectors and must run before Apply, which overwrites
 * just what its timelines target. FlowFrom may then blend the bones from an earlier pose, and
 * Place comes last, since it reads the finished bones.
 */
#include "engine/skeleton/SkeletonPose.hpp"

// A figure that turns round is mirrored at once: halfway between both sides, it would be as thin as a line.
static Vector2 ScaleBetween(Vector2 from, Vector2 to, float share) {
    Vector2 scale = Lerp(from, to, share);
    // From 1 to -1, x stays 1 up to a share of 0.5 and is -1 from there on; y still changes
    // evenly.
    if (from.x * to.x < 0) scale.x = share < 0.5f ? from.x : to.x;
    return scale;
}

void SkeletonPose::SetBonesToRest(const Skeleton& skeleton) {
    bones.resize(skeleton.bones.size());
    for (size_t i = 0; i < bones.size(); i++) {
        const BoneData& bone = skeleton.bones[i];
        bones[i] = {bone.position, bone.rotation, bone.scale};
    }
}

void SkeletonPose::SetSlotsToRest(const Skeleton& skeleton) {
    looks.resize(skeleton.slots.size());
    colors.resize(skeleton.slots.size());
    for (size_t i = 0; i < looks.size(); i++) {
        looks[i] = skeleton.slots[i].look;
        colors[i] = skeleton.slots[i].color;
    }
    drawOrder = nullptr;
}

void SkeletonPose::Apply(const Skeleton& skeleton, const Skeleton::Animation& animation, float time) {
    for (const Skeleton::Timeline& timeline : animation.timelines) {
        auto [from, to, share] = timeline.At(time);
        auto target = size_t(timeline.target);
        const float* values = timeline.values.data();
        // Each key has `width` consecutive numbers: with width 4, number 1 of key 2 is values[9].
        auto value = [&, from = from, to = to, share = share](size_t width, size_t i) {
            return Lerp(values[from * width + i], values[to * width + i], share);
        };
        switch (timeline.kind) {
            // Added to the rest rotation, not the current one, so applying an animation again does
            // not add up.
            case TimelineKind::Rotate: bones[target].rotation = skeleton.bones[target].rotation + value(1, 0); break;
            case TimelineKind::Move:
                bones[target].position = skeleton.bones[target].position + Vector2(value(2, 0), value(2, 1));
                break;
            case TimelineKind::Scale:
                bones[target].scale = skeleton.bones[target].scale *
                    ScaleBetween({values[from * 2], values[from * 2 + 1]}, {values[to * 2], values[to * 2 + 1]}, share);
                break;
            case TimelineKind::Attachment: looks[target] = timeline.looks[from]; break;
            case TimelineKind::Color: colors[target] = {value(4, 0), value(4, 1), value(4, 2), value(4, 3)}; break;
            // Points into the timeline's own values, so the animation must outlive its use here.
            case TimelineKind::DrawOrder: drawOrder = values + from * skeleton.slots.size(); break;
        }
    }
}

void SkeletonPose::FlowFrom(const std::vector<Bone>& before, float share) {
    for (size_t i = 0; i < bones.size(); i++) {
        Bone& bone = bones[i];
        bone.position = Lerp(before[i].position, bone.position, share);
        bone.scale = ScaleBetween(before[i].scale, bone.scale, share);
        // From 350 to 10 degrees, the remainder of -340 is 20, so half the way gives 360 instead
        // of 180.
        bone.rotation =
            // Rotates in the shorter direction.
            before[i].rotation + std::remainder(bone.rotation - before[i].rotation, 360.f) * share;
    }
}

void SkeletonPose::Place(const Skeleton& skeleton, const std::vector<std::pair<int, float>>& turned) {
    places.resize(bones.size());
    for (size_t i = 0; i < bones.size(); i++) {
        float rotation = bones[i].rotation;
        for (auto [bone, degrees] : turned)
            if (size_t(bone) == i) rotation = degrees;
        Transform own = Transform::Of(bones[i].position, rotation, bones[i].scale);
        int parent = skeleton.bones[i].parent;
        // Parents must come before their children in the skeleton, or this would read a place not
        // yet calculated.
        places[i] = parent < 0 ? own : places[size_t(parent)] * own;
    }
}
