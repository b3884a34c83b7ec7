// A band that its object leaves behind and that fades. Switching the object off and on again begins a new one.
#pragma once
#include <deque>

#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(TrailRenderer, Visual) {
    FIELD(float, time, 0.3f);   // how long each part of it stays
    FIELD(float, width, 0.3f);  // at the object
    FIELD(float, endWidth);
    FIELD(Color, endColor, 1.f, 1.f, 1.f, 0.f);  // multiplies the colour towards the end
    FIELD(float, step, 0.05f);                   // metres from point to point
    FIELD(bool, emits, true);
    FIELD(SpriteRef, sprite);  // lies stretched along it, its left side at the object

    void Clear() { points.clear(); }
    void Draw(const Look& above, const DrawOrder& order) override;
    void OnEnable(Hook) override { Clear(); }
    void OnLateUpdate(Hook) override;

private:
    struct Point {
        Vector2 place;
        double left;  // when the object left it
    };
    std::deque<Point> points;  // the newest first, which goes with the object while it emits
    Vector2 moved;             // that one, in the last tick
};
