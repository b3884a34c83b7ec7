// A layer of scenery that follows the camera, the more so the further away it is. When the camera looks at the origin, the layer
// is where its file places it.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(Parallax, Component) {
    FIELD(Vector2, factor, 0.5f, 0);  // fraction of the camera's movement that the layer follows
    FIELD(float, wrap);  // distance in metres after which the content repeats: for clouds and endless mountain ranges

    void OnCreate(Hook) override { home = Object().LocalPosition(); }
    void OnLateUpdate(Hook) override;

private:
    Vector2 home;
};
