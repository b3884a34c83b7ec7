#include "engine/drawing/SpriteRenderer.hpp"

REGISTER(SpriteRenderer);

void SpriteRenderer::OnDraw(Hook) {
    if (!sprite) return;
    Transform place = Object().World();
    if (flipX) place = place * Transform{-1, 0, 0, 1, {}};
    Look look{color, white, grey, dark, dissolve, blend};
    DrawOrder drawOrder{layer, order, Object().depth};
    if (size == Vector2()) return Renderer::Draw(*sprite, place, look, drawOrder);
    Vector2 pivot{sprite->pivot.x / sprite->size.x * size.x, sprite->pivot.y / sprite->size.y * size.y};
    Renderer::DrawSliced(*sprite, place * Transform{1, 0, 0, 1, -pivot}, size, look, drawOrder);
}
