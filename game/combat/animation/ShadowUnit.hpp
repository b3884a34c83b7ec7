#pragma once
#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/tween/Tween.hpp"

// The shadow below a unit.
struct COMPONENT_BASE(ShadowUnit, Component) {
    FIELD(float, timeDelay, 0.5f);  // duration of the fade
    PART(SpriteRenderer, sprite);

    void FadeHide();  // does nothing while hidden
    void Show();      // undoes FadeHide

private:
    Tween fade;
};
