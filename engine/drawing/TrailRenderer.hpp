// A fading trail behind its object. Switching the object off and on starts a new one.
#pragma once
#include <deque>

#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(TrailRenderer, Visual) {
    FIELD(float, time, 0.3f);   // seconds until a part of the trail is gone
    FIELD(float, width, 0.3f);  // width of the trail where it begins, at the object
    FIELD(float, endWidth);
    FIELD(Color, endColor, 1.f, 1.f, 1.f, 0.f);  // factor for the colour at the end of the trail
    FIELD(float, step, 0.05f);                   // metres from point to point
    FIELD(bool, emits, true);
    FIELD(SpriteRef, sprite);  // stretched along the trail; its left side is at the object

    void Clear() { points.clear(); }
    void Draw(const Look& above, const DrawOrder& order) override;
    void OnEnable(Hook) override { Clear(); }
    void OnLateUpdate(Hook) override;

private:
    struct Point {
        Vector2 place;
        double left;  // time when the object left this point
    };
    std::deque<Point> points;  // newest first; the newest point follows the object while the trail is emitted
    Vector2 moved;             // movement of the newest point in the last tick
};
