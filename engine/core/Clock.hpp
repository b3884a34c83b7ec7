// The clock of the game: `now` advances in fixed ticks, `real` follows the device's time. Tests can set both.
#pragma once

struct Clock {
    static constexpr double tickLength = 1.0 / 60;
    static inline double now = 0;            // game time in seconds: follows `scale`, and stops while the game is paused
    static inline double real = 0;           // real time in seconds since the start; runs even while the device sleeps
    static inline double scale = 1;          // speed of the game time; 0: the game is paused
    static inline float delta = tickLength;  // game time covered by the current tick
    static inline long tick = 0;
};
