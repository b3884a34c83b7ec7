/*
 * Steers two camera shots, near for the hero and boss for bosses. A shake goes to the shot in use,
 * one at a time, and StopShake ends it after its duration. Zones change the size and radius of the
 * near shot, and the values kept by OnStart bring it back.
 */
#include "game/battle/CameraController.hpp"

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
    // Goes from the middle to the corner: offset 10, 5 with size 20, 8 puts the corner at 0, 1.
    near->bounds = boss->bounds = {offset.x - size.x / 2, offset.y - size.y / 2, size.x, size.y};
}

// ---- shakes

void CameraController::Shake(int index) {
    if (isShaking || index < 0 || size_t(index) >= shakeCameraOption.size()) return;
    const ShakeCameraOption& option = shakeCameraOption[size_t(index)];
    isShaking = true;
    CameraShot& shot = Active();
    shot.shake = option.amplitude;
    shot.shakeSpeed = option.frequency;
    shot.shakePivot = option.pivot;
    BattleEventManager::OnCameraShake(true);
    Invoke(&CameraController::StopShake, option.duration);
}
void CameraController::StopShake() {
    isShaking = false;
    // Clears both shots, as the active one may have changed since the shake began.
    near->shake = boss->shake = 0;
    BattleEventManager::OnCameraShake(false);
}

// ---- how much it shows

// The radius is taken at once, whatever the time: the lag of the camera makes the change smooth.
void CameraController::ZoomCamera(float radius, float) { SetTargetRadius(0, radius); }

void CameraController::SetDataCameraNear(float orthoSize, float radius) {
    Tween::To(*near, &CameraShot::size, orthoSize, 0.5f);
    SetTargetRadius(0, radius);
}
void CameraController::SetDataDefaultCameraNear() { SetDataCameraNear(orthoSizeDefault, radiusDefault); }

void CameraController::SetDataAndActiveCameraBoss(bool isActive, float orthoSize, Vector2 localPosition) {
    constexpr float glideTime = 0.6f;
    // exchange returns the former state: a boss shot already in use glides to its new place, while
    // one just switched on is put there at once.
    if (std::exchange(isUseCameraBoss, isActive) && isActive) {
        Tween::To(*boss, &CameraShot::size, orthoSize, glideTime);
        Tween::Move(boss->Object(), localPosition, glideTime);
    } else if (isActive) {
        boss->size = orthoSize;
        boss->Object().SetLocalPosition(localPosition);
    }
    boss->SetActive(isActive);
}
