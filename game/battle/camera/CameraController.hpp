// The battle camera: follows the hero, shakes with heavy blows, and shows bosses in close-up.
#pragma once
#include "engine/drawing/CameraShot.hpp"
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

struct COMPONENT_BASE(CameraController, SceneSingleton<CameraController>) {
    struct ShakeCameraOption {
        FIELD(float, amplitude);
        FIELD(float, frequency, 1);
        FIELD(Vector2, pivot);
        FIELD(float, duration);
    };
    FIELD(std::vector<ShakeCameraOption>, shakeCameraOption);  // presets: light, normal, hard
    CHILD(CameraShot, near);
    CHILD(CameraShot, boss);  // off until a boss is shown; `near` is the usual camera

    void Init(DynamicUnit& hero);                          // follows this hero
    void UpdateBoundCamera(Vector2 offset, Vector2 size);  // sets middle and size of the area that the camera may show
    void Shake(int index);                                 // ignored during a shake
    void Shake(const ShakeCameraOption& option);           // ignores the duration: shakes until StopShake
    void StopShake();
    void TestSh(int index);  // plays the preset even during a shake

    // The target group that the near camera frames: the hero in slot 0, a boss in slot 1. A null target empties a slot.
    void SetTarget(SceneObject* target, int index) { near->Target(index).object = target; }
    void SetTargetRadius(int index, float radius) { near->Target(index).radius = radius; }
    void SetTargetWeight(int index, float weight) { near->Target(index).weight = weight; }

    void SetDeadZone(float value) { near->deadZone.y = value; }    // height of the area in which the camera does not follow
    void SetScreenX(float x, float y) { near->framing = {x, y}; }  // position of the targets on the screen, from the top left

    void ZoomCamera(float size) { Active().size = size; }  // half of the visible height, in metres
    // Sets how many metres around the hero stay in view. `time` is ignored, since the camera always moves smoothly.
    void ZoomCamera(float radius, float time);
    // Changes the size of the camera in use by endSize - lastSize, starting from its current size.
    void Zoom(float endSize, float lastSize, float timeZoom, float delay = 0, Action<> action = {});
    void SetDataCameraNear(float orthoSize, float radius);  // zooms for a zone of the map; SetDataDefaultCameraNear zooms back
    void SetDataDefaultCameraNear();
    // Switches to the boss camera, with this zoom and position, or back to the near one.
    void SetDataAndActiveCameraBoss(bool isActive, float orthoSize = 0, Vector2 localPosition = {});
    bool isUseCameraBoss = false;
    bool IsVisibleInCamera(Vector2 position) const;

    void OnStart(Hook) override;

private:
    CameraShot& Active() const { return isUseCameraBoss ? *boss : *near; }
    Routine IEZoom(float change, float timeZoom, float delay, Action<> action);
    Routine zoom;
    bool isShaking = false;
    float orthoSizeDefault = 0, radiusDefault = 0;
};
