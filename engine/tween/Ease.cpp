/*
 * Maps the elapsed share of an animation to the share of the way covered. Out curves are In curves
 * run backwards, 1 - f(1 - x), and InOut curves join a half-size In part and Out part at 0.5. x
 * must lie within 0 to 1, since InCirc, for one, would otherwise take the root of a negative
 * number.
 */
#include "engine/tween/Ease.hpp"

#include <cmath>

static constexpr float pi = 3.14159265f;
static constexpr float swing = 1.70158f, wideSwing = swing * 1.525f;  // how far the Back curves overshoot

// The four parabolas share the steepness k = d * d, so each reaches 1 where the next takes over.
// At x = 2 / d the second gives 0.5 * 0.5 + 0.75 = 1 and the third 0.25 * 0.25 + 0.9375 = 1.
// Changing k or d alone opens jumps between them.
static float Bounce(float x) {
    constexpr float k = 7.5625f, d = 2.75f;
    if (x < 1 / d) return k * x * x;
    if (x < 2 / d) {
        x -= 1.5f / d;
        return k * x * x + 0.75f;
    }
    if (x < 2.5f / d) {
        x -= 2.25f / d;
        return k * x * x + 0.9375f;
    }
    x -= 2.625f / d;
    return k * x * x + 0.984375f;
}

float Ease(float x, EaseType type) {
    float rest = 1 - x, twice = 2 * x;
    bool isEnd = x == 0 || x == 1, isFirstHalf = x < 0.5f;
    switch (type) {
        case EaseType::None: return x;
        case EaseType::InSine: return 1 - std::cos(x * pi / 2);
        case EaseType::OutSine: return std::sin(x * pi / 2);
        case EaseType::InOutSine: return -(std::cos(pi * x) - 1) / 2;
        case EaseType::InQuad: return x * x;
        case EaseType::OutQuad: return 1 - rest * rest;
        case EaseType::InCubic: return x * x * x;
        case EaseType::OutCubic: return 1 - rest * rest * rest;
        case EaseType::OutQuart: return 1 - std::pow(rest, 4.f);
        case EaseType::InOutQuart: return isFirstHalf ? 8 * std::pow(x, 4.f) : 1 - std::pow(2 * rest, 4.f) / 2;
        case EaseType::InQuint: return std::pow(x, 5.f);
        case EaseType::OutQuint: return 1 - std::pow(rest, 5.f);
        case EaseType::InOutQuint: return isFirstHalf ? 16 * std::pow(x, 5.f) : 1 - std::pow(2 * rest, 5.f) / 2;
        // 2^-10 is about 0.001, not 0, so the start is returned exactly; OutExpo does the same for
        // its end.
        case EaseType::InExpo: return x == 0 ? 0 : std::exp2(10 * x - 10);
        case EaseType::OutExpo: return x == 1 ? 1 : 1 - std::exp2(-10 * x);
        case EaseType::InOutExpo: return isEnd ? x : isFirstHalf ? std::exp2(20 * x - 10) / 2 : (2 - std::exp2(10 - 20 * x)) / 2;
        case EaseType::InCirc: return 1 - std::sqrt(1 - x * x);
        case EaseType::InOutCirc:
            return isFirstHalf ? (1 - std::sqrt(1 - twice * twice)) / 2 : (std::sqrt(1 - 4 * rest * rest) + 1) / 2;
        // Falls below 0 first: near x = 0.42 it returns about -0.1, so callers must accept values
        // outside 0 to 1.
        case EaseType::InBack: return (swing + 1) * x * x * x - swing * x * x;
        case EaseType::OutBack: return 1 - (swing + 1) * rest * rest * rest + swing * rest * rest;
        case EaseType::InOutBack:
            return isFirstHalf ? twice * twice * ((wideSwing + 1) * twice - wideSwing) / 2
                               : (4 * rest * rest * ((wideSwing + 1) * -2 * rest + wideSwing) + 2) / 2;
        case EaseType::InElastic: return isEnd ? x : -std::exp2(10 * x - 10) * std::sin((10 * x - 10.75f) * 2 * pi / 3);
        case EaseType::OutElastic: return isEnd ? x : std::exp2(-10 * x) * std::sin((10 * x - 0.75f) * 2 * pi / 3) + 1;
        case EaseType::InOutElastic: {
            if (isEnd) return x;
            float wave = std::sin((20 * x - 11.125f) * 2 * pi / 4.5f);
            return isFirstHalf ? -std::exp2(20 * x - 10) * wave / 2 : std::exp2(10 - 20 * x) * wave / 2 + 1;
        }
        case EaseType::InBounce: return 1 - Bounce(rest);
        case EaseType::OutBounce: return Bounce(x);
        case EaseType::InOutBounce: return isFirstHalf ? (1 - Bounce(1 - twice)) / 2 : (1 + Bounce(twice - 1)) / 2;
        // OutCirc has no case of its own and lands here.
        default: return std::sqrt(1 - (x - 1) * (x - 1));
    }
}
