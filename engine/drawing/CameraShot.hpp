// One way to look at the scene: from its object's place, or after the targets it follows. The shot that was switched on last
// is the one that is seen; between two shots the camera glides.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"

struct CameraTarget {
    FIELD(Ref<SceneObject>, object);
    FIELD(float, weight, 1);  // its share in where the camera looks
    FIELD(float, radius);     // metres around it that are kept in sight
};

struct COMPONENT_BASE(CameraShot, Component) {
    FIELD(float, size, 4);  // half of the visible height in metres; more when the targets need it, and on narrow screens
    FIELD(float, widest);   // half of the visible width at most: where the scenery ends on very wide screens; 0: no limit
    FIELD(float, blendTime, 0.6f);
    FIELD(std::vector<CameraTarget>, targets);
    FIELD(Vector2, framing, 0.5f, 0.5f);  // where on the screen they stand: shares from the left and from the top
    FIELD(Vector2, deadZone);             // shares of the screen in which they may move before the camera does
    FIELD(Vector2, lag, 0.25f, 0.25f);    // about the seconds by which the camera comes after them
    FIELD(Rect, bounds);                  // never shows what lies outside; without extent: no bounds

    FIELD(float, shake);          // metres, and as many degrees
    FIELD(float, shakeSpeed, 1);  // about the swings a second
    FIELD(Vector2, shakePivot);   // the point it rolls about, seen from the middle

    CameraTarget& Target(int slot);    // makes the slots there are not yet
    void Jump() { isAtHome = false; }  // to the targets, without a glide: after a teleport

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
    void OnFollow(Hook) override;

private:
    void FollowTargets();
    void KeepInBounds();
    CameraView Shaken() const;

    CameraView view;
    bool isAtHome = false;
};
