#pragma once
#include "engine/drawing/SpriteRenderer.hpp"

// The shadow below a unit.
COMPONENT_BASE(ShadowUnit, Component) {
    FIELD(float, timeDelay, 0.5f);  // of its fading
    PART(SpriteRenderer, sprite);

    void FadeHide();  // nothing when it is hidden
};
