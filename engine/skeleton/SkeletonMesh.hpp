// The pictures of a figure in one pose, ready to be drawn.
#pragma once
#include "engine/drawing/Renderer.hpp"

struct SkeletonMesh {
    struct Piece {  // neighbours from the same texture: mostly there is one
        const Texture* texture;
        size_t begin, end;
    };
    std::vector<Vertex> corners;  // four for each picture
    std::vector<Piece> pieces;

    void Clear() {
        corners.clear();
        pieces.clear();
    }
    void Add(const Texture* texture, const Transform& place, const Transform& before, const Vector2 (&at)[4],
             const Vector2 (&pixels)[4], const Color& color);
    void Draw(const Transform& place, const Look& look, const DrawOrder& order) const;
};
