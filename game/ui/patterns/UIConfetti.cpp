// Scraps of coloured paper that fall through the widget. They run in real time, since rewards also show over a paused game.
#include "engine/ui/Theme.hpp"
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT(UIConfetti, WidgetPart) {
    FIELD(std::vector<Color>, tints);
    FIELD(int, count, 46);
    FIELD(float, speed, 130);  // points a second, on average

    void OnEnable(Hook) override { since = Clock::real; }

    void Draw(const Pen& pen) override {
        if (tints.empty()) return;
        Rect area = widget->Area();
        float time = float(Clock::real - since);
        std::vector<Vertex> corners;
        std::vector<uint16_t> triangles;
        for (int i = 0; i < count; i++) {
            std::optional<Transform> place = PlaceOf(i, time, area), before = PlaceOf(i, time - float(Clock::tickLength), area);
            if (!place) continue;
            // A piece that starts again at the top must not be drawn as if it had moved there.
            if (!before || before->origin.y < place->origin.y) before = place;
            for (int corner : {0, 1, 2, 0, 2, 3}) triangles.push_back(uint16_t(int(corners.size()) + corner));
            for (Vector2 corner : {Vector2(-4, -8), Vector2(4, -8), Vector2(4, 8), Vector2(-4, 8)})
                corners.push_back({*place * corner, {}, tints[size_t(i) % tints.size()], *place * corner - *before * corner});
        }
        if (!corners.empty()) Renderer::DrawTriangles(nullptr, corners, triangles, Object().World(), pen.look, pen.order);
    }

private:
    std::optional<Transform> PlaceOf(int i, float time, Rect area) const {  // empty until the piece falls for the first time
        float burst = area.height * (1 - std::exp(-3 * time));              // the pieces shoot in from above, then drift down
        float phase = time * (2 + 3 * Scatter(i, 0.31f)) + float(i);
        float fallen = burst + time * speed * (0.6f + 0.8f * Scatter(i, 0.57f)) - area.height * Scatter(i, 0.755f);
        if (fallen < 0) return std::nullopt;
        Vector2 middle{area.x + area.width * Scatter(i, 0.618f) + 16 * std::sin(phase * 0.6f),
                       area.y + area.height + 10 - std::fmod(fallen, area.height + 20)};
        return Transform::Of(middle, phase * 40, {1, 0.65f + 0.35f * std::cos(phase * 1.7f)});
    }
    // A value between 0 and 1 for each index, evenly spread. It does not use the game's random generator.
    static float Scatter(int index, float step) { return std::fmod(float(index) * step, 1.f); }
    double since = 0;
};
