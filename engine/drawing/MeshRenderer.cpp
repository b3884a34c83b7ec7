/*
 * Cuts a polygon into triangles and draws them with the sprite stretched over the polygon's
 * bounding box. Draw computes texture coordinates and triangles when `corners` is empty and keeps
 * them for later frames; SetPoints empties it.
 */
#include "engine/drawing/MeshRenderer.hpp"

REGISTER(MeshRenderer);

// Twice the signed area of the triangle: positive if a, b, c run counterclockwise.
static float Cross(Vector2 a, Vector2 b, Vector2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// Ear clipping: repeatedly cuts off a convex corner that contains no other point.
static std::vector<uint16_t> Triangulate(const std::vector<Vector2>& points) {
    std::vector<uint16_t> left, triangles;
    float area = 0;
    for (size_t i = 0; i < points.size(); i++) {
        left.push_back(uint16_t(i));
        area += Cross({}, points[i], points[(i + 1) % points.size()]);
    }
    // A negative sum means clockwise points. The reversal lets isEar take a positive cross product
    // as convex.
    if (area < 0) std::reverse(left.begin(), left.end());
    auto isEar = [&](size_t at) {
        Vector2 a = points[left[(at + left.size() - 1) % left.size()]], b = points[left[at]],
                c = points[left[(at + 1) % left.size()]];
        if (Cross(a, b, c) <= 0) return false;
        return std::none_of(left.begin(), left.end(), [&](uint16_t other) {
            Vector2 p = points[other];
            // Points equal to a corner are skipped, or the ear's own corners would block it.
            return !(p == a || p == b || p == c) && Cross(a, b, p) >= 0 && Cross(b, c, p) >= 0 && Cross(c, a, p) >= 0;
        });
    };
    while (left.size() >= 3) {
        // If no ear is found, `at` stops at the last corner, which is then cut. So every round
        // removes one corner and the loop ends.
        size_t at = 0;
        while (at + 1 < left.size() && !isEar(at)) at++;
        for (size_t corner : {at + left.size() - 1, at, at + 1}) triangles.push_back(left[corner % left.size()]);
        left.erase(left.begin() + long(at));
    }
    return triangles;
}

void MeshRenderer::SetPoints(std::vector<Vector2> all) {
    points = std::move(all);
    corners.clear();
}

void MeshRenderer::Draw(const Look& above, const DrawOrder& order) {
    if (points.size() < 3) return;
    if (corners.empty()) {
        auto [left, right] = std::minmax_element(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a.x < b.x; });
        auto [bottom, top] = std::minmax_element(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a.y < b.y; });
        // The upper left corner is the reference because texture rows run downwards. The minimum
        // size avoids a division by zero for a flat polygon.
        Vector2 corner{left->x, top->y}, size{std::max(right->x - left->x, 1e-6f), std::max(top->y - bottom->y, 1e-6f)};
        Rect area = sprite ? sprite->area : Rect();
        for (Vector2 point : points)
            corners.push_back(
                {point,
                 {area.x + (point.x - corner.x) / size.x * area.width, area.y + (corner.y - point.y) / size.y * area.height},
                 {}});
        triangles = Triangulate(points);
    }
    Renderer::DrawTriangles(sprite ? sprite->texture : nullptr, corners, triangles, Object().World(), above * GetLook(), order);
}
