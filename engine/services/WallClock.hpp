// The device's date and time, as the time since the start of 1970 in UTC.
#pragma once
#include <chrono>
#include <optional>

#include "engine/core/Clock.hpp"

class WallClock {
public:
    // For tests that must not depend on the current date: the time in seconds when Clock::real is 0.
    static inline std::optional<int64_t> fixedStart;

    static int64_t Milliseconds() {
        if (fixedStart) return *fixedStart * 1000 + int64_t(Clock::real * 1000);
        return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
    }
    static int64_t Seconds() { return Milliseconds() / 1000; }
};
