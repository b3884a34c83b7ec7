#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A layer of a battle map that follows the camera at a fraction of its speed, beginning when the hero has appeared. Scenery
// that must follow the camera from the start uses Parallax.
struct COMPONENT(ParallaxLayer, Component) {
    FIELD(float, multiplier);
    FIELD(bool, horizontalOnly, true);

    void OnStart(Hook) override { beginning = Begin(); }
    void OnLateUpdate(Hook) override {
        if (!isInit) return;
        Vector2 way = (Camera::view.center - startCameraPos) * multiplier;
        Object().SetPosition(startPos + Vector2(way.x, horizontalOnly ? 0 : way.y));
        if (isShaking) Object().SetRotation(Camera::view.roll);
    }

private:
    static bool HasHeroCome() {
        Ref<BattleManager> battle = BattleManager::Instance();
        return battle && battle->isInitComplete && CameraController::Instance() && battle->player &&
            !battle->player->IsAnimTag(AnimationTagType::appear);
    }
    Routine Begin() {
        while (!HasHeroCome()) co_await NextFrame();
        co_await NextFrame();
        BattleEventManager::OnCameraShake += {this, &ParallaxLayer::HandleOnCameraShake};
        startCameraPos = Camera::view.center;
        startPos = Object().Position();
        isInit = true;
    }
    void HandleOnCameraShake(bool isBegun) {
        isShaking = isBegun;
        if (!isShaking) Object().SetRotation(0);
    }

    Vector2 startCameraPos, startPos;
    bool isInit = false, isShaking = false;
    Routine beginning;
};
