// Shows one picture at its object's place.
#pragma once
#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(SpriteRenderer, Visual) {
    FIELD(SpriteRef, sprite);
    FIELD(bool, flipX);
    FIELD(Vector2, size);  // stretches it as a nine-slice; none: the picture's own

    void Draw(const Look& above, const DrawOrder& order) override;
};
