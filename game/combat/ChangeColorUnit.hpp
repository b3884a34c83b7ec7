#pragma once
#include "engine/core/SceneObject.hpp"

// A unit that appears flashes white.
COMPONENT_BASE(ChangeColorUnit, Component) {
    void ChangeStartEffect();

private:
    void EndFlash();
};
