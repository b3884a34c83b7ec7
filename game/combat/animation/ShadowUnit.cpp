/*
 * Each fade begins at full alpha, because FadeHide first calls Show, which also stops a running
 * fade.
 */
#include "game/combat/animation/ShadowUnit.hpp"

REGISTER(ShadowUnit);

void ShadowUnit::FadeHide() {
    if (!IsActive()) return;
    Show();
    fade = Tween::To(*sprite, &SpriteRenderer::color, sprite->color.WithAlpha(0), timeDelay).Ease(EaseType::None);
}
void ShadowUnit::Show() {
    fade.Kill();
    sprite->color.a = 1;
}
