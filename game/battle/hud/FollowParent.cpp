#include "engine/core/SceneObject.hpp"

// Gives its object the place, the turn and the size of another one, below which it does not stand.
struct COMPONENT(FollowParent, Component) {
    FIELD(Ref<SceneObject>, parent);

    void OnUpdate(Hook) override {
        if (!parent) return;
        Object().SetRotation(parent->Rotation());
        Object().SetLocalScale(parent->LocalScale());
        Object().SetPosition(parent->Position());
    }
};
