#include "engine/app/Pace.hpp"

#include <utility>

#include "tests/support/Support.hpp"

// Plays on a simulated display, which takes a picture at each refresh and makes the program wait for it.
TEST_CASE("Whatever the display's rate, time goes on evenly from picture to picture") {
    for (double rate : {50., 60., 75., 100., 120., 144., 165., 240.}) {
        Pace pace(0);
        pace.refresh = 1 / rate;
        constexpr double tickWork = 0.002, pictureWork = 0.0005;
        double now = 0, before = 0, worst = 0;
        int ticks = 0, refreshes = 0;
        for (int picture = 0; refreshes < 3000; picture++) {
            now += std::max(0., pace.Wait(now)) + picture % 7 * 0.00005;  // the program wakes up a little late
            int due = pace.Ticks(now);
            ticks += due;
            now += due * tickWork + pictureWork;
            int refresh = int(std::ceil(now * rate));
            now = refresh / rate;
            pace.Shown(now);
            double shown = ticks - 1 + pace.Share(), step = (refresh - std::exchange(refreshes, refresh)) * 60 / rate;
            if (refreshes > 1000) worst = std::max(worst, std::abs(shown - before - step) / step);
            before = shown;
        }
        INFO(rate);
        CHECK(worst < 0.02);
        CHECK(std::abs(ticks - refreshes * 60 / rate) < 3);
    }
}

// The driver's settings can switch off the wait for the display, although the driver still reports it.
TEST_CASE("The game keeps its speed on a display that takes pictures at any time") {
    for (double rate : {50., 60., 75., 100., 120., 144., 165., 180., 240., 360.}) {
        Pace pace(0);
        pace.refresh = 1 / rate;
        double now = 0;
        int ticks = 0;
        while (now < 60) {
            now += std::max(0., pace.Wait(now)) + 0.0001;
            int due = pace.Ticks(now);
            ticks += due;
            now += due * 0.002 + 0.0005;
            pace.Shown(now);
        }
        INFO(rate);
        CHECK(ticks / now == doctest::Approx(60).epsilon(0.011));
    }
}
