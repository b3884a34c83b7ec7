// Decides when ticks run, and which moment a frame shows. If the display is faster than the ticks, most frames show a moment
// between two ticks. This delays the picture by up to one tick, but makes all movement smooth.
#pragma once
#include <algorithm>
#include <cmath>

#include "engine/core/Clock.hpp"

class Pace {
public:
    double refresh = 0;  // seconds between two frames of the display; 0 if unknown

    explicit Pace(double now) : played(now + tick / 2), shown(now) {}
    // Whether the display's rate differs from the tick rate.
    bool HasOwnBeat() const { return refresh > 0 && std::abs(refresh - tick) > 1e-6; }
    // Seconds to sleep before the next frame. If the display's rate differs from the tick rate, showing a frame already waits for
    // the display, and the result is 0 or less, unless the driver's settings have switched off that wait.
    double Wait(double now) const { return (HasOwnBeat() ? shown : played) - now; }

    // The number of ticks to run before the next frame. The program wakes up at slightly irregular times, so time is counted in
    // frames of the display, and the clock only corrects it slowly.
    int Ticks(double now) {
        if (HasOwnBeat()) {
            shown += refresh * std::max(1., std::round((now - shown) / refresh));
            Follow((now - shown) / 20);
        } else shown = now;
        auto ticks = int(std::ceil((shown - played) / tick - 1e-6));
        if (ticks > most) {
            ticks = most;
            played = shown - ticks * tick;
        }
        played += ticks * tick;
        return ticks;
    }
    // Position of the frame between the last two ticks, from 0 to 1.
    float Share() const { return HasOwnBeat() ? float(1 - (played - shown) / tick) : 1; }

    // Call it after each frame. If the display shows one frame per tick, this adapts the game's speed to the display by up to
    // one percent, so that no frame is skipped or shown twice. The aim is that each frame ends half a tick before the next tick
    // is due.
    void Shown(double now) {
        if (refresh > 0 && !HasOwnBeat())
            played += std::clamp(std::remainder(now - played + tick / 2, tick) / 10, -tick / 100, tick / 100);
    }

private:
    static constexpr double tick = Clock::tickLength;
    static constexpr int most = 4;  // maximum number of ticks to catch up on after a stall; further ones are skipped

    // Shifts the time of the last frame by `way` seconds, towards the clock. The ticks do not follow: on a display that does not
    // make the program wait, this would speed up the game.
    void Follow(double way) {
        shown += way;
        double perTick = tick / refresh;
        if (std::abs(perTick - std::round(perTick)) < 1e-6)  // whole frames per tick: also aligns ticks with frames
            played += std::remainder(shown - played, refresh) / 20;
    }

    double played;  // time up to which ticks have run: the next one is due then
    double shown;   // time of the last frame
};
