// When ticks are due, and what a picture shows. On a display that is faster than the ticks, most pictures stand between two of
// them: as late as one tick, but as even as the display.
#pragma once
#include <algorithm>
#include <cmath>

#include "engine/core/Clock.hpp"

class Pace {
public:
    double refresh = 0;  // seconds from one picture of the display to the next; 0: it does not say when it shows them

    explicit Pace(double now) : played(now + 0.75 * tick), shown(now) {}
    bool HasOwnBeat() const { return refresh > 0 && std::abs(refresh - tick) > 1e-6; }  // other than the ticks
    double Wait(double now) const { return (HasOwnBeat() ? shown : played) - now; }     // until the next picture is to be made

    // Ticks to run for it. The moments at which the program comes to it tremble, so time is counted in the display's pictures,
    // and the clock only leads it.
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
    float Share() const { return HasOwnBeat() ? float(1 - (played - shown) / tick) : 1; }  // of the way to the last tick

    // A picture for each tick comes in the middle between two of the display. No display beats quite like the clock, so the game
    // follows it by up to a hundredth.
    void Shown(double now) {
        if (refresh > 0 && !HasOwnBeat())
            played += std::clamp(std::remainder(now - played + tick / 2, tick) / 10, -tick / 100, tick / 100);
    }

private:
    static constexpr double tick = Clock::tickLength;
    static constexpr int most = 4;  // made up for after a stall; what lasted longer is forgotten

    void Follow(double way) {
        shown += way;
        double perTick = tick / refresh;
        if (std::abs(perTick - std::round(perTick)) < 1e-6)  // the last picture of each tick shows it as it is
            played += way + std::remainder(shown - played, refresh) / 20;
    }

    double played, shown;  // up to where the game has come; the time of the last picture
};
