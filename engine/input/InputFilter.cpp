#include "engine/input/InputFilter.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "engine/core/Clock.hpp"

namespace {
struct Opened {
    const void* what;
    double since, quietTime;
};
std::vector<Opened> allOpened;
double lastClosed = 0;
bool hasAnswered = false;  // a press has opened one of them, or reached it, or one that it followed on
}  // namespace

void InputFilter::Begin(const void* opened, double quietTime) {
    constexpr double longestChange = 1;  // from one to the next
    if (allOpened.empty() && std::abs(Clock::real - lastClosed) > longestChange) hasAnswered = false;
    hasAnswered = hasAnswered || isAnswering;
    allOpened.push_back({opened, Clock::real, quietTime});
}
void InputFilter::End(const void* opened) {
    if (std::erase_if(allOpened, [&](const Opened& each) { return each.what == opened; })) lastClosed = Clock::real;
}

bool InputFilter::Passes(Key pressed) {
    constexpr double pause = 0.4;     // between presses that do not belong together
    constexpr double reaction = 0.3;  // nobody answers sooner what he sees
    constexpr double longest = 3;     // who still goes on with them means it
    struct Series {
        double began, last = -pause;
    };
    static std::array<Series, size_t(Key::Count)> allSeries;
    Series& series = allSeries[size_t(pressed)];
    if (std::abs(Clock::real - series.last) >= pause) series.began = Clock::real;
    series.last = Clock::real;
    bool passes = std::ranges::none_of(allOpened, [&](const Opened& each) {
        bool isFromBefore = !hasAnswered && series.began < each.since + reaction;
        return Clock::real < each.since + (isFromBefore ? longest : each.quietTime);
    });
    hasAnswered = hasAnswered || (passes && !allOpened.empty());
    return passes;
}
