#include "engine/core/SceneObject.hpp"

ENUM(FollowMode, Absolute, Lerp)

// Moves its object along with a target, at the distance that they had at the start. For scenes without the battle camera.
struct COMPONENT(CameraSystem, Component) {
    FIELD(Ref<SceneObject>, target);
    FIELD(float, speed);  // for FollowMode::Lerp: the higher, the closer the object follows
    FIELD(FollowMode, mode);

    void OnStart(Hook) override { offset = Object().Position() - target->Position(); }
    void OnUpdate(Hook) override {
        if (!target) return;
        float share = mode == FollowMode::Absolute ? 1 : Clamp(Clock::delta * speed, 0, 1);
        Object().SetPosition(Lerp(Object().Position(), target->Position() + offset, share));
    }

private:
    Vector2 offset;
};
