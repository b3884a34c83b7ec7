// Keeps its object at a bone of a figure.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"

ENUM(BoneMode, Follow, Override)  // Override: the game rotates the object, and the bone follows it

struct COMPONENT_BASE(BoneFollower, Component) {
    FIELD(Ref<SkeletonAnimation>, figure);  // figure whose bone the object follows; empty: the nearest figure
    FIELD(BoneName, bone);
    FIELD(BoneMode, mode);
    FIELD(bool, position, true);  // position, rotation: which of the two the object takes from the bone
    FIELD(bool, rotation, true);

    void OnSetReference(Hook) override { FindFigure(); }
    void OnCreate(Hook) override { FindFigure(); }
    void OnEnable(Hook) override { Follow(); }
    void OnFollow(Hook) override { Follow(); }
    void OnDisable(Hook) override;

private:
    void FindFigure() {
        if (!figure) figure = SkeletonAnimation::NearestTo(Object());
    }
    void Follow();
};
