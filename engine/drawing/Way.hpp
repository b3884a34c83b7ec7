// Stores positions and colours of the previous tick, so that frames between two ticks can be interpolated.
#pragma once
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Math.hpp"

// Remembers a value from one tick to the next.
template <class T> class Previous {
public:
    // The value one tick ago, or the current value if nothing was drawn then.
    T Before(const T& now) {
        T before = std::exchange(last, now);
        return std::exchange(tick, Clock::tick) == Clock::tick - 1 ? before : now;
    }

private:
    T last{};
    long tick = -1;
};

// Remembers where something was drawn.
class Way {
public:
    Transform Back(const Transform& place) {  // the transform back to the position one tick ago
        Transform before = places.Before(place);
        return before != place ? before * place.Inverse() : Transform();
    }

private:
    Previous<Transform> places;
};

// Remembers the colour in which something was drawn.
class Fade {
public:
    static Color Back(const Color& before, const Color& now) {  // the factor that leads to the earlier colour
        auto back = [](float from, float to) { return to > 0 ? from / to : 1; };
        return {back(before.r, now.r), back(before.g, now.g), back(before.b, now.b), back(before.a, now.a)};
    }
    Color Back(const Color& now) { return Back(colors.Before(now), now); }

private:
    Previous<Color> colors;
};
