#include "game/battle/CameraController.hpp"

#include "engine/tween/Tween.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/DynamicUnit.hpp"

REGISTER(CameraController);

constexpr float secondWithin = 9;  // metres

void CameraController::OnStart(Hook) {
    orthoSizeDefault = near->size;
    radiusDefault = near->Target(0).radius;
}

void CameraController::Init(DynamicUnit& hero) { SetTarget(&hero.Object(), 0); }

void CameraController::SetTargetWeight(int index, float weight) {
    (index == 1 ? secondWeight : near->Target(index).weight) = weight;
}

// Whoever stands far away would draw the camera off the hero.
void CameraController::OnUpdate(Hook) {
    if (near->targets.size() < 2) return;
    CameraTarget &hero = near->targets[0], &second = near->targets[1];
    bool isNear = hero.object && second.object && (hero.object->Position() - second.object->Position()).Length() < secondWithin;
    float step = Clock::delta * secondWeight;
    second.weight += Clamp((isNear ? secondWeight : 0) - second.weight, -step, step);
}

void CameraController::UpdateBoundCamera(Vector2 offset, Vector2 size) {
    near->bounds = boss->bounds = {offset.x - size.x / 2, offset.y - size.y / 2, size.x, size.y};
}

// ---- shakes

void CameraController::Shake(int index) {
    if (isShaking || index < 0 || size_t(index) >= shakeCameraOption.size()) return;
    const ShakeCameraOption& option = shakeCameraOption[size_t(index)];
    isShaking = true;
    CameraShot& shot = Active();
    shot.shake = option.amplitude, shot.shakeSpeed = option.frequency, shot.shakePivot = option.pivot;
    BattleEventManager::OnCameraShake(true);
    Invoke(&CameraController::StopShake, option.duration);
}
void CameraController::StopShake() {
    isShaking = false;
    near->shake = boss->shake = 0;
    BattleEventManager::OnCameraShake(false);
}

// ---- how much it shows

void CameraController::ZoomCamera(float size, float time) { Tween::To(Active(), &CameraShot::size, size, time); }

void CameraController::SetDataCameraNear(float orthoSize, float radius) {
    Tween::To(*near, &CameraShot::size, orthoSize, 0.5f);
    SetTargetRadius(0, radius);
}
void CameraController::SetDataDefaultCameraNear() { SetDataCameraNear(orthoSizeDefault, radiusDefault); }

void CameraController::SetDataAndActiveCameraBoss(bool isActive, float orthoSize, Vector2 localPosition) {
    isUseCameraBoss = isActive;
    if (isActive) {
        boss->size = orthoSize;
        boss->Object().SetLocalPosition(localPosition);
    }
    boss->SetActive(isActive);
}
