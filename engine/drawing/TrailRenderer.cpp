/*
 * Records the object's places tick by tick and draws them as a ribbon whose width and colour
 * depend on each point's age.
 */
#include "engine/drawing/TrailRenderer.hpp"

#include "engine/drawing/Ribbon.hpp"

REGISTER(TrailRenderer);

void TrailRenderer::OnLateUpdate(Hook) {
    while (!points.empty() && points.back().left + time < Clock::now) points.pop_back();
    moved = {};
    if (!emits) return;
    if (!points.empty()) moved = Position() - points[0].place;
    // Replaces the newest point until it is a full step from the second one, which keeps the
    // points few. `moved` needs the old point, so it is computed before.
    if (points.size() > 1 && (points[0].place - points[1].place).Length() < step) points.pop_front();
    points.push_front({Position(), Clock::now});
}

void TrailRenderer::Draw(const Look& above, const DrawOrder& order) {
    std::vector<RibbonPoint> band;
    for (const Point& point : points) {
        float age = time > 0 ? Clamp(float((Clock::now - point.left) / time), 0, 1) : 1;
        band.push_back({point.place, Lerp(width, endWidth, age), Lerp(Color(), endColor, age)});
    }
    if (!band.empty()) band[0].moved = moved;
    DrawRibbon(band, sprite, {}, above * GetLook(), order.Still());
}
