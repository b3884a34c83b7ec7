/*
 * Sets the shared real clock by hand and checks what TimeManager derives from it: the current
 * time, the rest of the day and week, and the written forms.
 */
#include "game/core/time/TimeManager.hpp"

#include "tests/support/Support.hpp"

TEST_CASE("the game clock begins with the server's time and knows days and weeks") {
    Clock::real = 7;                        // the server's answer arrives seven seconds after the start
    constexpr int64_t monday = 1735552800;  // 2024-12-30 10:00 UTC
    TimeManager time;
    time.Setup(monday, true, 86400);
    CHECK(time.NowInSeconds() == monday);
    CHECK(time.TimeRemainOfDaySeconds() == 14 * 3600 - 1);
    CHECK(time.TimeRemainEndOfWeekSeconds() == 6 * 86400 + 14 * 3600);
    // A server time of zero leaves the clock running: 10.5 seconds after the first Setup it reads
    // ten more.
    time.Setup(0, true, 60);
    Clock::real = 17.5;
    CHECK(time.NowInSeconds() == monday + 10);
    // Half days round to the even number: 2.5 gives 2, and 3.5 gives 4.
    CHECK(time.GetDayTimeToNow(monday + 10 - 86400 * 5 / 2) == 2);
    CHECK(time.GetDayTimeToNow(monday + 10 - 86400 * 7 / 2) == 4);
    // The sum is 15:30:45, and its hour is written as 03.
    CHECK(TimeManager::FormatTimeToSeconds(monday + 5 * 3600 + 30 * 60 + 45) == 20241230033045);

    TimeManager shortDay;
    shortDay.Setup(monday + 2 * 3600, false, 3600);  // days last one hour here, and half of this one is over
    CHECK(shortDay.TimeRemainOfDaySeconds() == 1799);
    Clock::real = 0;
}

TEST_CASE("durations read as the screens show them") {
    CHECK(TimeManager::FormtSecondsToAuto(86400) == "24:00:00");
    CHECK(TimeManager::FormtSecondsToAuto(86401) == "01:00:00:01");
    // This form drops whole days, so 25 hours read 01h, while the next one keeps counting hours.
    CHECK(TimeManager::FormatSecondsToHHMMSSFull(90000) == "01h:00m:00s");
    CHECK(TimeManager::FormatSecondsToHHMMSS(90000) == "25:00:00");
    CHECK(TimeManager::FormatSecondsToMMSS(3725) == "62:05");
    CHECK(TimeManager::FormatSecondsToDDHHMMSSFull(-1) == "00:00:00:00");
}
