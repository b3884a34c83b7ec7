// The pose of a skeleton at one moment: its bones and slots.
#pragma once
#include "engine/skeleton/Skeleton.hpp"

struct SkeletonPose {
    struct Bone {  // pose of a bone relative to its parent
        Vector2 position;
        float rotation = 0;
        Vector2 scale;
    };
    std::vector<Bone> bones;
    std::vector<Skeleton::Look> looks;  // the look of each slot
    std::vector<Color> colors;
    const float* drawOrder = nullptr;  // drawing order of the slots; null: their usual order
    std::vector<Transform> places;     // positions of the bones, relative to the figure; calculated by Place

    void SetBonesToRest(const Skeleton& skeleton);
    void SetSlotsToRest(const Skeleton& skeleton);
    void Apply(const Skeleton& skeleton, const Skeleton::Animation& animation, float time);
    void FlowFrom(const std::vector<Bone>& before, float share);  // blends from an earlier pose; 0 gives the earlier pose
    void Place(const Skeleton& skeleton, const std::vector<std::pair<int, float>>& turned);
};
