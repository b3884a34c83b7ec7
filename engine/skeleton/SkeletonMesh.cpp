#include "engine/skeleton/SkeletonMesh.hpp"

void SkeletonMesh::Add(const Texture* texture, const Transform& place, const Transform& before, const Vector2 (&at)[4],
                       const Vector2 (&pixels)[4], const Color& color) {
    if (pieces.empty() || pieces.back().texture != texture) pieces.push_back({texture, corners.size(), corners.size()});
    // A bone that turns by more than 60 degrees in a tick gets its new direction at once. Otherwise its image would visibly
    // shrink between the two ticks, since its corners move on straight lines.
    float turn = place.xx * before.xx + place.xy * before.xy, length = place.xx * place.xx + place.xy * place.xy;
    bool turnsAtOnce = turn < length / 2;
    for (int i = 0; i < 4; i++) {
        Vector2 moved = turnsAtOnce ? place.origin - before.origin : place * at[i] - before * at[i];
        corners.push_back({place * at[i], pixels[i], color, moved});
    }
    pieces.back().end = corners.size();
}

void SkeletonMesh::Draw(const Transform& place, const Look& look, const DrawOrder& order) const {
    static std::vector<uint16_t> triangles;  // indices of the triangles, which are the same for all figures
    while (triangles.size() < corners.size() / 4 * 6)
        for (size_t i : {0, 1, 2, 0, 2, 3}) triangles.push_back(uint16_t(triangles.size() / 6 * 4 + i));
    for (const Piece& piece : pieces) {
        size_t count = piece.end - piece.begin;
        Renderer::DrawTriangles(piece.texture, {&corners[piece.begin], count}, {triangles.data(), count / 4 * 6}, place, look,
                                order);
    }
}
