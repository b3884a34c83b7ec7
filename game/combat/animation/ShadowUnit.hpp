#pragma once
#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/tween/Tween.hpp"

// The shadow below a unit.
struct COMPONENT_BASE(ShadowUnit, Component) {
    FIELD(float, timeDelay, 0.5f);  // duration of the fade
    PART(SpriteRenderer, sprite);

    void FadeHide();  // fades the shadow out; does nothing while it is hidden
    void Show();

private:
    Tween fade;
};
