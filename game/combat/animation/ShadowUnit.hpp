#pragma once
#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/tween/Tween.hpp"

// The shadow below a unit.
struct COMPONENT_BASE(ShadowUnit, Component) {
    FIELD(float, timeDelay, 0.5f);  // of its fading
    PART(SpriteRenderer, sprite);

    void FadeHide();  // nothing when it is hidden
    void Show();      // undoes FadeHide

private:
    Tween fade;
};
