// The camera of battles: follows the hero, shakes with heavy blows, and shows bosses from near.
#pragma once
#include "engine/drawing/CameraShot.hpp"
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

COMPONENT_BASE(CameraController, SceneSingleton<CameraController>) {
    struct ShakeCameraOption {
        FIELD(float, amplitude);
        FIELD(float, frequency, 1);
        FIELD(Vector2, pivot);
        FIELD(float, duration);
    };
    FIELD(std::vector<ShakeCameraOption>, shakeCameraOption);  // light, normal, hard
    CHILD(CameraShot, near);
    CHILD(CameraShot, boss);  // off until a boss is shown

    void Init(DynamicUnit & hero);                         // follows him
    void UpdateBoundCamera(Vector2 offset, Vector2 size);  // the middle and size of what it may show
    void Shake(int index);                                 // nothing while it shakes

    // A second one to keep in sight stands in slot 1, and counts while the hero is near; none takes it out.
    void SetTarget(SceneObject * target, int index) { near->Target(index).object = target; }
    void SetTargetRadius(int index, float radius) { near->Target(index).radius = radius; }
    void SetTargetWeight(int index, float weight);

    // The share of the screen's height by which the hero may rise before the view does. While he jumps, the ground stays in it.
    void SetDeadZone(float value) { near->deadZone.y = value * 2; }
    void SetScreenX(float x, float y) { framing = {x, y}; }  // where the hero stands

    void ZoomCamera(float size) { Active().size = size; }
    void ZoomCamera(float size, float time);
    void SetDataCameraNear(float orthoSize, float radius);  // within a zone of the map
    void SetDataDefaultCameraNear();
    void SetDataAndActiveCameraBoss(bool isActive, float orthoSize = 0, Vector2 localPosition = {});
    bool isUseCameraBoss = false;

    void OnStart(Hook) override;
    void OnUpdate(Hook) override;

private:
    CameraShot& Active() const { return isUseCameraBoss ? *boss : *near; }
    void StopShake();
    void KeepSecond();
    void LookAhead();
    bool isShaking = false;
    float secondWeight = 1;
    Vector2 framing;
    float ahead = 0, heroX = 0;  // the view is turned this far, from -1, left, to 1
    float orthoSizeDefault = 0, radiusDefault = 0;
};
