/*
 * Builds the bar from coloured rectangles without a texture and draws them all in one call. Later
 * rectangles cover earlier ones, so the order matters: frame, lost share, health, shield, then the
 * gauge with its own frame.
 */
#include "game/combat/animation/HealthBarView.hpp"

REGISTER(HealthBarView);

constexpr float frame = 0.03f;

void HealthBarView::Draw(const Look& above, const DrawOrder& order) {
    std::vector<Vertex> corners;
    std::vector<uint16_t> triangles;
    auto add = [&](float x, float y, float width, float height, const Color& top, const Color& bottom) {
        // Indices count from the rectangle's first corner: the second rectangle starts at 4 and
        // adds 4, 5, 6 and 4, 6, 7.
        auto first = uint16_t(corners.size());
        corners.insert(
            corners.end(),
            {{{x, y}, {}, bottom}, {{x + width, y}, {}, bottom}, {{x + width, y + height}, {}, top}, {{x, y + height}, {}, top}});
        for (int i : {0, 1, 2, 0, 2, 3}) triangles.push_back(uint16_t(first + i));
    };
    auto addBar = [&](float y, float share, const Color& fill) {
        add(-size.x / 2, y, size.x * Clamp(share, 0, 1), size.y, Lerp(fill, Color(), 0.25f), Lerp(fill, frameColor, 0.2f));
    };
    auto addFrame = [&](float y) {
        add(-size.x / 2 - frame, y - frame, size.x + 2 * frame, size.y + 2 * frame, frameColor, frameColor);
    };
    addFrame(0);
    addBar(0, lost, lostColor);
    addBar(0, health, color);
    if (shield > 0) add(-size.x / 2, size.y / 2, size.x * std::min(shield, 1.f), size.y / 2, shieldColor, shieldColor);
    if (power >= 0) {
        // With a height of 0.13 the gauge lies at -0.16, so both frames share one border 0.03
        // thick.
        addFrame(-size.y - frame);
        addBar(-size.y - frame, power, powerColor);
    }
    Look look = GetLook();
    // The corners already carry their colours; the component's own colour would tint the frame and
    // shield as well.
    look.color = {1, 1, 1, 1};
    Renderer::DrawTriangles(nullptr, corners, triangles, Object().World(), above * look, order);
}
