// While `isOn` is true, leaves fading after-images of a figure, such as during a dash.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"

struct COMPONENT_BASE(SkeletonGhost, Visual) {
    FIELD(Ref<SkeletonAnimation>, figure);  // the figure that leaves after-images; empty: the nearest one
    FIELD(bool, isOn);
    FIELD(float, interval, 0.05f);  // seconds between two after-images
    FIELD(float, fading, 0.3f);     // seconds until an after-image has disappeared

    SkeletonGhost() {
        color = {0.5f, 0.75f, 1, 0.7f};
        white = 0.3f;
        layer = SortingLayer::Unit;
        order = -1;
    }
    void Draw(const Look& above, const DrawOrder& order) override;

    void OnCreate(Hook) override;
    void OnLateUpdate(Hook) override;
    void OnDisable(Hook) override { images.clear(); }

private:
    struct Image {
        SkeletonMesh mesh;
        Transform place;
        double since;
    };
    std::vector<Image> images;
};
