// Bounds for numbers that come from a save, for Repair. They leave room to count on without an overflow.
#pragma once
#include <algorithm>
#include <cstdint>

template <class Number> void ClampCount(Number& count) { count = std::clamp<Number>(count, 0, 1'000'000'000); }
inline void ClampTime(int64_t& seconds) { seconds = std::clamp<int64_t>(seconds, 0, 100'000'000'000); }
