// The one clock. It moves in fixed ticks whatever the display does; tests set it as they like.
#pragma once

struct Clock {
    static constexpr double tickLength = 1.0 / 60;
    static inline double now = 0;   // game time: follows the scale, stands still in a paused game
    static inline double real = 0;  // goes on, also while the device sleeps
    static inline double scale = 1;
    static inline float delta = tickLength;  // game time of the running tick
    static inline long tick = 0;
};
