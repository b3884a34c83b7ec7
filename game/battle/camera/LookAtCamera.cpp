#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"

// Keeps a sprite upright on the screen while the camera rolls. lockX turns its top to the world's x axis instead, lockY to the
// y axis, and both to the diagonal between them.
struct COMPONENT(LookAtCamera, Component) {
    FIELD(bool, lockX);
    FIELD(bool, lockY);

    void OnUpdate(Hook) override { Object().SetRotation(lockX ? (lockY ? -45.f : -90.f) : lockY ? 0.f : Camera::view.roll); }
};
