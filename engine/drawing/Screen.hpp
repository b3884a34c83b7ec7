// The screen in points: 720 high, or 1280 wide where it is narrower than 16:9. The origin is its lower left corner.
#pragma once
#include "engine/core/Math.hpp"

class Screen {
public:
    static Vector2 Size();
    static float PixelsPerPoint();
    static Rect SafeArea() { return {0, 0, Size().x, Size().y}; }  // free of notches and rounded corners

    static inline Vector2 pixels{1280, 720};  // of the window; the application keeps it right
    static inline float renderScale = 1;      // the world is drawn with this share of the pixels, the interface with all
};
