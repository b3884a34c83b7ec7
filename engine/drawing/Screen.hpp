// The screen in points: 720 points high, or 1280 wide if it is narrower than 16:9. The origin is the lower left corner.
#pragma once
#include "engine/core/Math.hpp"

class Screen {
public:
    static Vector2 Size();
    static float PixelsPerPoint();
    static Rect SafeArea() { return {0, 0, Size().x, Size().y}; }  // the part that no notch or rounded corner covers

    static inline Vector2 pixels{1280, 720};  // size of the window in pixels; set by the application
    // Resolution of the world, as a fraction of the screen's; the interface always has the full resolution.
    static inline float renderScale = 1;
};
