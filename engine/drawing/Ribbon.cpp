/*
 * Turns a row of points into a mesh and hands it to Renderer::DrawTriangles. Each point yields one
 * line of corners across the ribbon, two with a sprite and four without, and neighbouring lines
 * are joined by triangles. AcrossAt sets the direction and length of these lines.
 */
#include "engine/drawing/Ribbon.hpp"

// Returns the offset from the ribbon's middle to its edge at a point. It keeps the width constant in curves; sharp corners are
// cut off.
static Vector2 AcrossAt(std::span<const RibbonPoint> points, size_t i) {
    Vector2 before = (points[i].place - points[i ? i - 1 : 0].place).Normalized();
    Vector2 after = (points[std::min(i + 1, points.size() - 1)].place - points[i].place).Normalized();
    Vector2 along = (before + after).Normalized();
    // The two directions cancel out where the ribbon turns straight back, so the incoming one is
    // used.
    if (along == Vector2()) along = before;
    Vector2 straight = after == Vector2() ? before : after;
    float turn = along.x * straight.x + along.y * straight.y;
    // Dividing by the cosine of half the bend widens the joint: 1.41 times for a right angle, at
    // most twice.
    return Vector2(-along.y, along.x) * (1 / std::max(turn, 0.5f));
}

void DrawRibbon(std::span<const RibbonPoint> points, SpriteRef sprite, const Transform& place, const Look& look,
                const DrawOrder& order) {
    if (points.size() < 2) return;
    static std::vector<Vertex> corners;
    static std::vector<uint16_t> triangles;
    corners.clear();
    triangles.clear();
    // A ribbon without a sprite gets smooth edges, one pixel wide.
    float scale = std::max(1e-6f, place.Turn({0, 1}).Length());
    // One pixel in the ribbon's own unit: 100 pixels per unit and a scale of 2 give 0.005.
    float soft = sprite ? 0 : 1 / (Renderer::PixelsPerUnit(order.layer) * scale);
    size_t lines = sprite ? 2 : 4;
    for (size_t i = 0; i < points.size(); i++) {
        const RibbonPoint& point = points[i];
        Vector2 across = AcrossAt(points, i);
        // Goes by index, not by length: five points give 0, 0.25, 0.5, 0.75 and 1.
        float half = point.width / 2, share = float(i) / float(points.size() - 1);
        Rect area = sprite ? sprite->area : Rect();
        float x = area.x + area.width * share;
        if (soft > 0) corners.push_back({point.place + across * (half + soft), {}, point.color.WithAlpha(0), point.moved});
        corners.push_back({point.place + across * half, {x, area.y}, point.color, point.moved});
        corners.push_back({point.place - across * half, {x, area.y + area.height}, point.color, point.moved});
        if (soft > 0) corners.push_back({point.place - across * (half + soft), {}, point.color.WithAlpha(0), point.moved});
    }
    for (size_t i = 0; i + 1 < points.size(); i++)
        for (size_t line = 0; line + 1 < lines; line++) {
            size_t first = i * lines + line;
            // With two corners per line, the first piece consists of 0, 1, 2 and 1, 2, 3.
            for (size_t corner : {first, first + 1, first + lines, first + 1, first + lines, first + lines + 1})
                triangles.push_back(uint16_t(corner));
        }
    Renderer::DrawTriangles(sprite ? sprite->texture : nullptr, corners, triangles, place, look, order);
}
