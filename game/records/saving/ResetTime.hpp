// Daily and weekly resets. A record keeps the second after which its next reset is due:
//     if (ResetTime::BeginDay(timePurify)) numberPurify = 0;
// Nothing happens until the clock is synced.
#pragma once
#include <cstdint>

class ResetTime {
public:
    // True when the reset is due; the time then moves to the end of the current day or week.
    static bool BeginDay(int64_t& timeReset);
    static bool BeginWeek(int64_t& timeReset);

    // A time beyond `latest` was stored while the clock ran ahead, and would block resets until then.
    static void PullBack(int64_t& time, int64_t latest);

private:
    static bool Begin(int64_t& timeReset, int64_t endOfPeriod);
};
