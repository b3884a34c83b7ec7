#include "game/battle/CameraController.hpp"

#include "engine/tween/Tween.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(CameraController);

constexpr float secondWithin = 9;  // metres

void CameraController::OnStart(Hook) {
    framing = near->framing;
    orthoSizeDefault = near->size;
    radiusDefault = near->Target(0).radius;
}

void CameraController::Init(DynamicUnit& hero) { SetTarget(&hero.Object(), 0); }

void CameraController::SetTargetWeight(int index, float weight) {
    (index == 1 ? secondWeight : near->Target(index).weight) = weight;
}

void CameraController::OnUpdate(Hook) {
    KeepSecond();
    LookAhead();
}

// More is seen of where the hero runs to. The few steps of a fight hardly turn the view. Who shoots sees farther, and where to; a
// boss who is struck from afar comes out from behind the buttons.
void CameraController::LookAhead() {
    constexpr float share = 0.15f, turnTime = 0.8f, leastSpeed = 2, secondFrom = 7;
    const CameraTarget &second = near->Target(1), &first = near->Target(0);  // the farther slot makes room for both
    auto* hero = first.object ? first.object->Get<DynamicUnit>() : nullptr;
    if (!hero) return;
    float x = hero->Position().x, way = x - std::exchange(heroX, x), step = Clock::delta / turnTime;
    bool isRunning = std::abs(way) > leastSpeed * Clock::delta, isShooter = bool(hero->bullet);
    float goal = !isRunning ? ahead : way > 0 ? 1 : -1;
    if (isShooter) goal = hero->IsLeft() ? -0.7f : 1.5f;  // never behind the buttons
    if (second.object && second.weight > 0) goal = Clamp((second.object->Position().x - x) / secondFrom, -1, 1);
    ahead += Clamp(goal - ahead, -step, step);
    near->framing = {framing.x - share * ahead, framing.y};
}

// Whoever stands far away would draw the camera off the hero.
void CameraController::KeepSecond() {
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
    shot.shake = option.amplitude;
    shot.shakeSpeed = option.frequency;
    shot.shakePivot = option.pivot;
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
    constexpr float glideTime = 0.6f;
    if (std::exchange(isUseCameraBoss, isActive) && isActive) {
        Tween::To(*boss, &CameraShot::size, orthoSize, glideTime);
        Tween::Move(boss->Object(), localPosition, glideTime);
    } else if (isActive) {
        boss->size = orthoSize;
        boss->Object().SetLocalPosition(localPosition);
    }
    boss->SetActive(isActive);
}
