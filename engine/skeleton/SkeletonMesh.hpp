// The images of a figure in one pose, as vertices ready for drawing.
#pragma once
#include "engine/drawing/Renderer.hpp"

struct SkeletonMesh {
    struct Piece {  // consecutive images with the same texture; mostly there is only one piece
        const Texture* texture;
        size_t begin, end;
    };
    std::vector<Vertex> corners;  // four for each image
    std::vector<Piece> pieces;

    void Clear() {
        corners.clear();
        pieces.clear();
    }
    void Add(const Texture* texture, const Transform& place, const Transform& before, const Vector2 (&at)[4],
             const Vector2 (&pixels)[4], const Color& color);
    void Draw(const Transform& place, const Look& look, const DrawOrder& order) const;
};
