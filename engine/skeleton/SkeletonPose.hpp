// The pose of a skeleton at one moment: its bones and slots.
#pragma once
#include "engine/skeleton/Skeleton.hpp"

struct SkeletonPose {
    struct Bone {  // seen from the one above it
        Vector2 position;
        float rotation = 0;
        Vector2 scale;
    };
    std::vector<Bone> bones;
    std::vector<Skeleton::Look> looks;  // by slot
    std::vector<Color> colors;
    const float* drawOrder = nullptr;  // of the slots; none: their own
    std::vector<Transform> places;     // of the bones, seen from the figure

    void SetBonesToRest(const Skeleton& skeleton);
    void SetSlotsToRest(const Skeleton& skeleton);
    void Apply(const Skeleton& skeleton, const Skeleton::Animation& animation, float time);
    void FlowFrom(const std::vector<Bone>& before, float share);  // 0: still as before
    void Place(const Skeleton& skeleton, const std::vector<std::pair<int, float>>& turned);
};
