#pragma once
#include "engine/core/SceneObject.hpp"

// A unit that appears flashes white.
COMPONENT_BASE(ChangeColorUnit, Component) {
    void ChangeStartEffect();
    void ChangeAlpha();  // pale from now on

private:
    void EndFlash();
};
