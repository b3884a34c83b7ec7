// Limits for numbers read from a save, used by Repair. Within them, calculations cannot overflow.
#pragma once
#include <algorithm>
#include <cstdint>

template <class Number> void ClampCount(Number& count) { count = std::clamp<Number>(count, 0, 1'000'000'000); }
inline void ClampTime(int64_t& seconds) { seconds = std::clamp<int64_t>(seconds, 0, 100'000'000'000); }
