#include "tools/bake-sounds/Hall.hpp"

#include <array>

#include "tools/bake-sounds/Filter.hpp"

namespace {

// Spreads one click into many without changing its colour.
struct Diffuser {
    Samples line;
    size_t at = 0;
    explicit Diffuser(size_t length) : line(length) {}
    float Step(float in) {
        float old = line[at], out = old - in * .6f;
        line[at] = in + out * .6f;
        at = at + 1 == line.size() ? 0 : at + 1;
        return out;
    }
};

constexpr size_t count = 16;
constexpr std::array<size_t, count> lengths{887,  1009, 1151, 1297, 1429, 1583, 1733, 1871,
                                            2027, 2179, 2341, 2503, 2677, 2879, 3109, 3361};

}  // namespace

Stereo Reverberate(const Stereo& sound, float seconds, float brightness) {
    std::array<Samples, count> lines;
    std::array<size_t, count> at{};
    std::array<float, count> keep{}, dull{};
    for (size_t k = 0; k < count; k++) {
        lines[k].resize(lengths[k]);
        keep[k] = std::exp(-6.9f * float(lengths[k]) / (seconds * sampleRate));
    }
    std::vector<Diffuser> left, right;
    for (size_t length : {142u, 379u, 107u, 277u}) left.emplace_back(length), right.emplace_back(length + 13);
    float dampen = 1 - std::exp(-6.283f * brightness / sampleRate);
    size_t delay = 520;
    Filter rumbleLeft, rumbleRight;  // deep tones would only blur
    rumbleLeft.Tune(260, .7f), rumbleRight.Tune(260, .7f);

    Stereo result(sound.Size() + SamplesIn(seconds * 1.2f));
    for (size_t i = delay; i < result.Size(); i++) {
        float inLeft = i - delay < sound.Size() ? sound.left[i - delay] : 0,
              inRight = i - delay < sound.Size() ? sound.right[i - delay] : 0;
        rumbleLeft.Step(inLeft), rumbleRight.Step(inRight);
        inLeft = rumbleLeft.high, inRight = rumbleRight.high;
        for (Diffuser& diffuser : left) inLeft = diffuser.Step(inLeft);
        for (Diffuser& diffuser : right) inRight = diffuser.Step(inRight);
        std::array<float, count> out;
        float sum = 0;
        for (size_t k = 0; k < count; k++) {
            dull[k] += (lines[k][at[k]] - dull[k]) * dampen;
            sum += out[k] = dull[k] * keep[k];
        }
        sum *= 2.f / count;
        for (size_t k = 0; k < count; k++) {
            lines[k][at[k]] = out[k] - sum + (k % 2 ? inRight : inLeft) * .35f + 1e-20f;
            at[k] = at[k] + 1 == lengths[k] ? 0 : at[k] + 1;
            (k % 2 ? result.right : result.left)[i] += k % 4 < 2 ? out[k] : -out[k];
        }
    }
    return result;
}
