#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"

// Turns a sprite with the camera. Its top points along the sum of the locked axes, or to the top of the screen when none is
// locked.
struct COMPONENT(LookAtCamera, Component) {
    FIELD(bool, lockX);
    FIELD(bool, lockY);

    void OnUpdate(Hook) override { Object().SetRotation(lockX ? (lockY ? -45.f : -90.f) : lockY ? 0.f : Camera::view.roll); }
};
