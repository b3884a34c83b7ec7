#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Camera.hpp"

// Flat pictures always face the camera, so only their turn is left to decide: the top points along the sum of the locked axes,
// or to the top of the screen when none is locked.
struct COMPONENT(LookAtCamera, Component) {
    FIELD(bool, lockX);
    FIELD(bool, lockY);

    void OnUpdate(Hook) override { Object().SetRotation(lockX ? (lockY ? -45.f : -90.f) : lockY ? 0.f : Camera::view.roll); }
};
