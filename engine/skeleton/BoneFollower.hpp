// Keeps its object on a bone of its figure.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"

ENUM(BoneMode, Follow, Override)  // override: the object's rotation is set by the game, and turns the bone

struct COMPONENT_BASE(BoneFollower, Component) {
    FIELD(Ref<SkeletonAnimation>, figure);  // none: the nearest
    FIELD(std::string, bone);
    FIELD(BoneMode, mode);
    FIELD(bool, position, true);  // which of both it takes from the bone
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
