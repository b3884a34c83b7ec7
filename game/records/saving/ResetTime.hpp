// Daily and weekly resets. A record keeps the time of its next reset:
//     if (ResetTime::BeginDay(timePurify)) numberPurify = 0;
// Nothing happens until the clock is synced.
#pragma once
#include <cstdint>

class ResetTime {
public:
    // True if the reset is due. The stored time then moves to the end of the current day or week.
    static bool BeginDay(int64_t& timeReset);
    static bool BeginWeek(int64_t& timeReset);

    // Corrects a time later than `latest`, which was stored while the clock was ahead and would block resets until then.
    static void PullBack(int64_t& time, int64_t latest);

private:
    static bool Begin(int64_t& timeReset, int64_t endOfPeriod);
};
