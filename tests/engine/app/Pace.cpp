#include "engine/app/Pace.hpp"

#include "tests/support/Support.hpp"

TEST_CASE("Whatever the display's rate, time goes on evenly from picture to picture") {
    for (double rate : {50., 60., 75., 120., 144., 165., 240.}) {
        Pace pace(0);
        pace.refresh = 1 / rate;
        int ticks = 0;
        double before = 0, worst = 0;
        for (int picture = 1; picture < 2000; picture++) {
            double now = picture / rate + (picture % 7) * 0.0001;  // the program reads it a little late
            if (pace.Wait(now) > 0) continue;
            ticks += pace.Ticks(now);
            double shown = ticks - 1 + pace.Share();
            if (picture > 1000) worst = std::max(worst, std::abs(shown - before - 60 / rate));
            before = shown;
            pace.Shown(now);
        }
        INFO(rate);
        CHECK(worst < 0.01);
        CHECK(std::abs(ticks - 2000 * 60 / rate) < 3);
    }
}
