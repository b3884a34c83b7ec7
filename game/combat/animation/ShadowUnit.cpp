#include "game/combat/animation/ShadowUnit.hpp"

#include "engine/tween/Tween.hpp"

REGISTER(ShadowUnit);

void ShadowUnit::FadeHide() {
    if (IsActive()) Tween::To(*sprite, &SpriteRenderer::color, sprite->color.WithAlpha(0), timeDelay);
}
