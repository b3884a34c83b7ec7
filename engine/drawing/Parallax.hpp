// A layer of scenery that goes along with the camera: the further away, the more. It stands as its file says when the
// camera looks at the origin.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(Parallax, Component) {
    FIELD(Vector2, factor, 0.5f, 0);  // the share of the camera's way that it follows
    FIELD(float, wrap);               // metres after which what is on it comes round again: clouds, endless ranges

    void OnCreate(Hook) override { home = Object().LocalPosition(); }
    void OnLateUpdate(Hook) override;

private:
    Vector2 home;
};
