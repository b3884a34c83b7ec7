// Measures the main thread's work for each tick. Harness and the tests' scripted player use it.
#pragma once
#include <functional>

class TickMeter {
public:
    static inline bool draws = false;                  // the harness draws every tick, as the program does
    static inline std::function<void(double)> onTick;  // gets the seconds of each tick, without work of the graphics card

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
