// Draws a sprite at its object's position.
#pragma once
#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(SpriteRenderer, Visual) {
    FIELD(SpriteRef, sprite);
    FIELD(bool, flipX);
    FIELD(Vector2, size);  // stretches the sprite as a nine-slice; 0: the sprite's own size

    void Draw(const Look& above, const DrawOrder& order) override;
};
