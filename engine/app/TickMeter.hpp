// Measures the main thread's work for each tick. Harness and the tests' scripted player use it.
#pragma once
#include <functional>

class TickMeter {
public:
    static inline bool draws = false;  // whether Harness::Tick also draws a frame, as the game does
    static inline bool shows = true;   // whether frames are also painted; false only prepares them, which saves time
    static inline std::function<void(double)> onTick;  // receives the seconds each tick took, without the graphics card's work

    static double WorkTime();  // processor time of this thread in seconds, unaffected by other programs
    template <class F> static void Measure(F tick) {
        double begin = WorkTime() - ahead;
        ahead = 0;
        tick();
        if (onTick) onTick(WorkTime() - begin);
    }
    template <class F> static void Do(F act) {  // runs a callback between two ticks, and adds its time to the next tick
        double begin = WorkTime();
        act();
        ahead += WorkTime() - begin;
    }

private:
    static inline double ahead = 0;
};
