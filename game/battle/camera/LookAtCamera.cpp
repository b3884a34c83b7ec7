#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"

// Keeps a sprite upright on the screen while the camera rolls. If lockX is set, its top points along the world's x axis
// instead; with lockY, along the y axis; with both, diagonally between them.
struct COMPONENT(LookAtCamera, Component) {
    FIELD(bool, lockX);
    FIELD(bool, lockY);

    void OnUpdate(Hook) override { Object().SetRotation(lockX ? (lockY ? -45.f : -90.f) : lockY ? 0.f : Camera::view.roll); }
};
