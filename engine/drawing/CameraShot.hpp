// A view of the scene: from its object's position, or following targets. The shot that was switched on last is used; the camera
// glides from one shot to the next.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"

struct CameraTarget {
    FIELD(Ref<SceneObject>, object);
    FIELD(float, weight, 1);  // influence on where the camera looks
    FIELD(float, radius);     // metres around the target that stay in view
};

struct COMPONENT_BASE(CameraShot, Component) {
    FIELD(float, size, 4);  // half of the visible height in metres; larger if the targets need it, and on narrow screens
    // Maximum for half of the visible width, so that wide screens do not show the end of the scenery; 0: no limit.
    FIELD(float, widest);
    FIELD(float, blendTime, 0.6f);
    FIELD(std::vector<CameraTarget>, targets);
    FIELD(Vector2, framing, 0.5f, 0.5f);  // where the targets are on the screen: fractions from the left and from the top
    FIELD(Vector2, deadZone);             // size of the area where the targets do not move the camera: fractions of the screen
    FIELD(Vector2, lag, 0.25f, 0.25f);    // delay with which the camera follows, in seconds
    FIELD(Rect, bounds);                  // the view never leaves this area; empty: no limit

    FIELD(float, shake);          // strength of the shaking: movement in metres and rotation in degrees
    FIELD(float, shakeSpeed, 1);  // approximate oscillations per second
    FIELD(Vector2, shakePivot);   // centre of the rotation, relative to the middle of the view

    CameraTarget& Target(int slot);    // the target in this slot; adds missing slots
    void Jump() { isAtHome = false; }  // moves to the targets at once; call it after a teleport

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
