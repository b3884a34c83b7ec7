#include "engine/core/SceneObject.hpp"

// Copies position, rotation and scale from an object that is not its parent.
struct COMPONENT(FollowParent, Component) {
    FIELD(Ref<SceneObject>, parent);

    void OnUpdate(Hook) override {
        if (!parent) return;
        Object().SetRotation(parent->Rotation());
        Object().SetLocalScale(parent->LocalScale());
        Object().SetPosition(parent->Position());
    }
};
