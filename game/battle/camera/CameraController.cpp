/*
 * Drives two shots, near and boss, of which Active gives the one in use. The near shot frames a
 * group of targets, so it can be zoomed by its size or by a target's radius. OnStart saves both
 * values, and SetDataDefaultCameraNear depends on them to zoom back.
 */
#include "game/battle/camera/CameraController.hpp"

#include "engine/drawing/Camera.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(CameraController);

void CameraController::OnStart(Hook) {
    orthoSizeDefault = near->size;
    radiusDefault = near->Target(0).radius;
}

void CameraController::Init(DynamicUnit& hero) { SetTarget(&hero.Object(), 0); }

void CameraController::UpdateBoundCamera(Vector2 offset, Vector2 size) {
    // The offset is the middle, but bounds start at a corner: middle (10, 5) and size (40, 20)
    // give -10, -5, 40, 20.
    near->bounds = boss->bounds = {offset.x - size.x / 2, offset.y - size.y / 2, size.x, size.y};
}

// ---- shakes

void CameraController::Shake(int index) {
    // An index outside the presets is ignored here, whereas TestSh throws.
    if (!isShaking && index >= 0 && size_t(index) < shakeCameraOption.size()) TestSh(index);
}
void CameraController::TestSh(int index) {
    const ShakeCameraOption& option = shakeCameraOption.at(size_t(index));
    Shake(option);
    Invoke(&CameraController::StopShake, option.duration);
}
void CameraController::Shake(const ShakeCameraOption& option) {
    isShaking = true;
    CameraShot& shot = Active();
    shot.shake = option.amplitude;
    shot.shakeSpeed = option.frequency;
    shot.shakePivot = option.pivot;
    BattleEventManager::OnCameraShake(true);
}
void CameraController::StopShake() {
    isShaking = false;
    // Stills both shots, since the camera may have switched since the shake began.
    near->shake = boss->shake = 0;
    BattleEventManager::OnCameraShake(false);
}

// ---- zoom

// Ignores the second argument, a duration: the radius changes at once, and the camera follows smoothly by itself.
void CameraController::ZoomCamera(float radius, float) { SetTargetRadius(0, radius); }

void CameraController::Zoom(float endSize, float lastSize, float timeZoom, float delay, Action<> action) {
    zoom = IEZoom(endSize - lastSize, timeZoom, delay, std::move(action));
}
Routine CameraController::IEZoom(float change, float timeZoom, float delay, Action<> action) {
    co_await Seconds(delay);
    for (float done = 0; done < 1;) {
        // A duration of 0 or less makes the whole change in one step.
        float next = timeZoom > 0 ? std::min(done + Clock::delta / timeZoom, 1.f) : 1;
        // Adds only this frame's part, so the parts sum up to `change` at any frame rate, and
        // other changes to the size are kept. A change of 2 in steps of a quarter adds 0.5 four
        // times.
        Active().size += change * (next - std::exchange(done, next));
        co_await NextFrame();
    }
    action();
}

bool CameraController::IsVisibleInCamera(Vector2 position) const {
    Vector2 point = Camera::ToViewport(position);
    return point.x >= 0 && point.x <= 1 && point.y >= 0 && point.y <= 1;
}

void CameraController::SetDataCameraNear(float orthoSize, float radius) {
    Tween::To(*near, &CameraShot::size, orthoSize, 0.5f);
    SetTargetRadius(0, radius);
}
void CameraController::SetDataDefaultCameraNear() { SetDataCameraNear(orthoSizeDefault, radiusDefault); }

void CameraController::SetDataAndActiveCameraBoss(bool isActive, float orthoSize, Vector2 localPosition) {
    constexpr float glideTime = 0.6f;
    // Glides only if the boss shot was in use already. Otherwise it jumps there before it is
    // switched on, so no glide from an old place is seen.
    if (std::exchange(isUseCameraBoss, isActive) && isActive) {
        Tween::To(*boss, &CameraShot::size, orthoSize, glideTime);
        Tween::Move(boss->Object(), localPosition, glideTime);
    } else if (isActive) {
        boss->size = orthoSize;
        boss->Object().SetLocalPosition(localPosition);
    }
    boss->SetActive(isActive);
}
