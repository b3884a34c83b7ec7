// Draws a polygon, such as ground or a banner. Its sprite is stretched over it; without a sprite it has a plain colour.
#pragma once
#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(MeshRenderer, Visual) {
    FIELD(std::vector<Vector2>, points);  // corners in order around the polygon, in either direction; edges must not cross
    FIELD(SpriteRef, sprite);

    void SetPoints(std::vector<Vector2> all);
    void Draw(const Look& above, const DrawOrder& order) override;

private:
    std::vector<Vertex> corners;
    std::vector<uint16_t> triangles;
};
