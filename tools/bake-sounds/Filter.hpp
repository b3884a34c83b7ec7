// A second-order filter whose frequency can change at any time without clicks.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

class Filter {
public:
    void Tune(float hertz, float q) {
        float g = std::tan(3.14159265f * std::clamp(hertz, 10.f, sampleRate * .45f) / sampleRate);
        width = 1 / q;
        a1 = 1 / (1 + g * (g + width));
        a2 = g * a1;
        a3 = g * a2;
    }
    void Step(float sample) {
        float rest = sample - memory2;
        float middle = a1 * memory1 + a2 * rest;
        low = memory2 + a2 * memory1 + a3 * rest;
        memory1 = 2 * middle - memory1;
        memory2 = 2 * low - memory2;
        band = width * middle;
        high = sample - band - low;
    }
    float low = 0, band = 0, high = 0;  // outputs for the last sample

private:
    float width = 1, a1 = 0, a2 = 0, a3 = 0, memory1 = 0, memory2 = 0;
};
