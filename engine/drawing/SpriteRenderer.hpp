// Shows one picture at its object's place.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Renderer.hpp"

COMPONENT_BASE(SpriteRenderer, Component) {
    FIELD(SpriteRef, sprite);
    FIELD(Color, color);
    FIELD(SortingLayer, layer, SortingLayer::Default);
    FIELD(int, order);
    FIELD(float, white);  // see Look
    FIELD(float, grey);
    FIELD(float, dark);
    FIELD(float, dissolve);
    FIELD(Blend, blend);
    FIELD(bool, flipX);
    FIELD(Vector2, size);  // of a nine-slice or a row of tiles; none: the picture's own

    void OnDraw(Hook) override;
};
