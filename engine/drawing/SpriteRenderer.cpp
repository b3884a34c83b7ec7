/*
 * Draws the sprite at its own size, or as a nine-slice if a size is set.
 */
#include "engine/drawing/SpriteRenderer.hpp"

REGISTER(SpriteRenderer);

void SpriteRenderer::Draw(const Look& above, const DrawOrder& order) {
    if (!sprite) return;
    Transform place = Object().World();
    if (flipX) place = place * Transform{-1, 0, 0, 1, {}};
    if (size == Vector2()) return Renderer::Draw(*sprite, place, above * GetLook(), order);
    // The pivot is stretched along: 1 of 2 becomes 3 of 6.
    Vector2 pivot{sprite->pivot.x / sprite->size.x * size.x, sprite->pivot.y / sprite->size.y * size.y};
    Renderer::DrawSliced(*sprite, place * Transform{1, 0, 0, 1, -pivot}, size, above * GetLook(), order);
}
