/*
 * Measures how loud a sound seems and brings it to a common level while holding its peaks down.
 * LoudnessOf filters both sides and averages the power of overlapping windows; Master scales by
 * what is missing, runs the limiter and measures again until the two agree. Clean and Trim belong
 * before Master, because they change what it measures. Everything works in place on the caller's
 * sound, and no state remains between calls.
 */
#include "tools/bake-sounds/Master.hpp"

#include <deque>

#include "tools/bake-sounds/Filter.hpp"

constexpr float loudness = -18, loudnessOfLoops = -22, highestPeak = -2;  // encoding as Ogg Vorbis can raise peaks

namespace {

// The memories hold the past of one signal, so each side needs its own filters. `memory1` must be
// updated first, as it uses the old `memory2`.
struct Biquad {
    double b0, b1, b2, a1, a2, memory1 = 0, memory2 = 0;
    float Step(float sample) {
        double out = b0 * sample + memory1;
        memory1 = b1 * sample - a1 * out + memory2;
        memory2 = b2 * sample - a2 * out;
        return float(out);
    }
};

// Filters a sound as the ear hears it, by the K-weighting of ITU-R BS.1770: more high frequencies, no rumble.
Samples Weigh(const Samples& side) {
    // The coefficients are computed from frequencies rather than stored, so they follow
    // `sampleRate`. `high` is a gain of about 1.58, or 4 decibels, for high frequencies.
    double k = std::tan(M_PI * 1681.974450955533 / sampleRate), q = .7071752369554196,
           high = std::pow(10, 3.999843853973347 / 20);
    double middle = std::pow(high, .4996667741545416), a0 = 1 + k / q + k * k;
    Biquad shelf{(high + middle * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - middle * k / q + k * k) / a0,
                 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    k = std::tan(M_PI * 38.13547087602444 / sampleRate);
    q = .5003270373238773;
    a0 = 1 + k / q + k * k;
    // The weights 1, -2, 1 add up to 0, so a constant offset fades to nothing.
    Biquad rumble{1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    Samples weighed(side.size());
    for (size_t i = 0; i < side.size(); i++) weighed[i] = rumble.Step(shelf.Step(side[i]));
    return weighed;
}

}  // namespace

float LoudnessOf(const Stereo& sound) {
    Samples left = Weigh(sound.left), right = Weigh(sound.right);
    size_t window = sampleRate / 10;  // the ear averages over about a tenth of a second
    double sum = 0, weighed = 0;      // weighted by loudness, so that loud moments count most
    // The first window is measured even if the sound is shorter. Its power is still divided by the
    // full window, so a steady tone of half that length counts 3 decibels less.
    for (size_t from = 0; from == 0 || from + window <= left.size(); from += window / 4) {
        // Keeps silence from dividing by zero: it measures about -121 decibels.
        double power = 1e-12;
        for (size_t i = from; i < std::min(left.size(), from + window); i++)
            power += (double(left[i]) * left[i] + double(right[i]) * right[i]) / double(window);
        sum += power;
        weighed += power * power;
    }
    // Two windows with powers 1 and .1 give 1.01 / 1.1 = .92, where a plain mean would give .55.
    return float(10 * std::log10(weighed / sum) - .691);
}

float PeakOf(const Stereo& sound) {
    float peak = 0;
    for (const Samples* side : {&sound.left, &sound.right})
        for (float sample : *side) peak = std::max(peak, std::abs(sample));
    return peak;
}

// A limiter: reduces the volume shortly before a peak and raises it again afterwards.
static void Limit(Stereo& sound, bool repeats, float ceiling) {
    // A loop is limited for `start` samples before gains are stored. The gains of its beginning
    // are then stored last, after its end has been passed, so the volume does not jump at the
    // seam.
    size_t size = sound.Size(), ahead = 130, behind = 2200, start = repeats ? std::min(size, behind * 4) : 0;
    std::deque<size_t> highest;  // positions of upcoming peaks, the highest first
    auto peak = [&](size_t i) {
        return i < size || repeats ? std::max(std::abs(sound.left[i % size]), std::abs(sound.right[i % size])) : 0;
    };
    Samples gains(size);
    float gain = 1, smooth = 1;
    size_t seen = 0;
    for (size_t i = 0; i < size + start; i++) {
        // Drops earlier peaks that a later one equals or exceeds, so the front is the highest from
        // `i` to `i + ahead`. Each position enters once, which keeps the work linear.
        for (; seen <= i + ahead; seen++) {
            while (!highest.empty() && peak(highest.back()) <= peak(seen)) highest.pop_back();
            highest.push_back(seen);
        }
        while (highest.front() < i) highest.pop_front();
        float wanted = std::min(1.f, ceiling / std::max(1e-9f, peak(highest.front())));
        // Falls at once but recovers only 1/2200 of the remaining way per sample.
        gain = std::min(wanted, gain + (1 - gain) / float(behind));
        // A fall is spread out: after 130 samples .95^130, about .1 percent, of the gap is left,
        // so the volume is down when the peak arrives. The clamp below catches the rest.
        smooth += (gain - smooth) * (gain < smooth ? .05f : 1);
        if (i >= start) gains[i % size] = smooth;
    }
    for (size_t i = 0; i < size; i++)
        for (Samples* side : {&sound.left, &sound.right}) (*side)[i] = std::clamp((*side)[i] * gains[i], -ceiling, ceiling);
}

void Master(Stereo& sound, float level, bool repeats, float crest) {
    // By default a sound at level 0 gets a ceiling of -18 + 16 = -2 decibels, a loop one of -22 +
    // 16 = -6.
    float wanted = level + (repeats ? loudnessOfLoops : loudness), ceiling = FromDecibels(std::min(highestPeak, wanted + crest));
    for (int pass = 0; pass < 20; pass++) {  // the limiter reduces the loudness, so repeat
        float missing = wanted - LoudnessOf(sound);
        // The first pass cannot end the loop, so even a sound of the right loudness is limited
        // once.
        if (pass > 0 && std::abs(missing) < .1f) break;
        sound.Scale(FromDecibels(missing));
        Limit(sound, repeats, ceiling);
    }
}

void Clean(Stereo& sound) {
    for (Samples* side : {&sound.left, &sound.right}) {
        Filter filter;
        filter.Tune(32, .7f);
        for (float& sample : *side) {
            filter.Step(sample);
            sample = filter.high;
        }
    }
}

void Trim(Stereo& sound, float fade) {
    // About .0016 of the peak. In total silence this is 0, nothing lies below it, and the length
    // stays as it is.
    float audible = PeakOf(sound) * FromDecibels(-56);
    size_t size = sound.Size();
    while (size > 0 && std::max(std::abs(sound.left[size - 1]), std::abs(sound.right[size - 1])) < audible) size--;
    sound.Resize(size);
    size_t length = std::min(size, SamplesIn(fade));
    for (size_t i = 0; i < length; i++) {
        // Half a cosine wave, counted from the end: 0 at the last sample, .5 in the middle of the
        // fade, nearly 1 at its start.
        float level = .5f - .5f * std::cos(3.14159f * float(i) / float(length));
        sound.left[size - 1 - i] *= level;
        sound.right[size - 1 - i] *= level;
    }
}
