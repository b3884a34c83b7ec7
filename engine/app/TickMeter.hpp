// Measures how long the main thread works on each tick. Harness and the scripted player of the tests report theirs.
#pragma once
#include <functional>

class TickMeter {
public:
    static inline bool draws = false;                  // the harness shows a picture in every tick, as the program does
    static inline std::function<void(double)> onTick;  // told its seconds, without what the graphics card does

    static double WorkTime();  // of this thread, in seconds; other programs on the machine do not lengthen it
    template <class F> static void Measure(F tick) {
        double begin = WorkTime() - ahead;
        ahead = 0;
        tick();
        if (onTick) onTick(WorkTime() - begin);
    }
    template <class F> static void Do(F act) {  // what a callback would do in the next tick counts to that
        double begin = WorkTime();
        act();
        ahead += WorkTime() - begin;
    }

private:
    static inline double ahead = 0;
};
