// A polygon of any shape: ground, covers, banners. Its sprite lies stretched over it; without one it has a plain colour.
#pragma once
#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(MeshRenderer, Visual) {
    FIELD(std::vector<Vector2>, points);  // around it, either way; sides must not cross
    FIELD(SpriteRef, sprite);

    void SetPoints(std::vector<Vector2> all);
    void Draw(const Look& above, const DrawOrder& order) override;

private:
    std::vector<Vertex> corners;
    std::vector<uint16_t> triangles;
};
