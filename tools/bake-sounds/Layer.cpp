/*
 * Synthesises one layer of sound for a note. Play works out the length, lets the chosen source
 * write into a silent buffer, and then applies the volume curve in Shape and the filters and
 * effects in Colour. Sources with several voices add to the buffer, so it has to start at zero.
 * Pitches and filter frequencies are evaluated only once per stride, which saves time, while
 * phases and filters advance with each sample.
 */
#include "tools/bake-sounds/Layer.hpp"

#include <array>

#include "tools/bake-sounds/Filter.hpp"

constexpr size_t stride = 16;     // samples between two evaluations of a curve
// exp(silence * t / decay) falls from 1 at t = 0 to a thousandth at t = decay; the fades below all
// have this form.
constexpr float silence = -6.9f;  // natural logarithm of a thousandth

const std::map<std::string_view, Layer::Source> Layer::sources = {
    {"tone", &Layer::Tone}, {"noise", &Layer::Hiss}, {"ring", &Layer::Ring}, {"string", &Layer::String}, {"voice", &Layer::Voice},
};

// Play looks up its source with at(), which throws for an unknown name, so readers must ask here
// first.
bool Layer::IsSource(std::string_view name) { return sources.contains(name); }

static float At(const Floats& values, size_t index, float missing = 0) { return index < values.size() ? values[index] : missing; }

// Takes whole turns instead of radians: .25 leads to entry 512 of the table, which is 1. The table
// has one entry more than its 2048 steps, so that interpolation can read the next one.
static float Sine(float turns) {
    static const auto table = [] {
        std::array<float, 2049> values;
        for (size_t i = 0; i < values.size(); i++) values[i] = float(std::sin(double(i) * M_PI / 1024));
        return values;
    }();
    float part = turns - float(int(turns));
    float place = (part < 0 ? part + 1 : part) * 2048;
    // Adding 1 to a tiny negative part can round to exactly 1, which would lead past the last
    // step.
    int index = std::min(2047, int(place));
    return table[size_t(index)] + (table[size_t(index) + 1] - table[size_t(index)]) * (place - float(index));
}

// Advances a phase, and keeps it between 0 and 1, since large numbers would lose precision in long sounds.
static float Turn(float phase, float step) {
    phase += step;
    return phase >= 1 ? phase - float(int(phase)) : phase;
}

// A sawtooth with a smoothed edge, which avoids aliasing.
static float Saw(float phase, float step) {
    float value = 2 * phase - 1;
    // Within one sample of the jump, a parabola is subtracted so that both sides meet at 0: at
    // phase 0, the value -1 loses a correction of -1.
    if (phase < step) {
        phase /= step;
        value -= 2 * phase - phase * phase - 1;
    } else if (phase > 1 - step) {
        phase = (phase - 1) / step;
        value -= phase * phase + 2 * phase + 1;
    }
    return value;
}

// The pitch of one of a layer's detuned voices, with its own vibrato.
class Singer {
public:
    Singer(const Layer& layer, int voice) : layer(layer) {
        // Spreads the voices evenly, with a random shift: 3 voices with a detune of 20 lie around
        // -10, 0 and 10 cents.
        float place = layer.voices > 1 ? float(voice) / float(layer.voices - 1) - .5f + Noise() * .2f : 0;
        factor = std::exp2(place * layer.detune / 1200);
    }
    float Step(float seconds, const Note& note) {  // returns how far the phase advances in one sample
        // Follows a random target by a hundredth of the distance per call, which turns noise into
        // slow wandering.
        strayed += (Noise() * 20 - strayed) * .01f;
        float cents = strayed * layer.drift;
        if (!layer.vibrato.empty()) {
            // Assumes exactly one call per stride; at another interval, the vibrato would change
            // its speed.
            phase += layer.vibrato[0] * stride / sampleRate;
            cents += Sine(phase) * At(layer.vibrato, 1) * std::min(1.f, seconds / std::max(.001f, At(layer.vibrato, 2)));
        }
        return std::min(.5f, layer.pitch.At(seconds, note.pitch) * note.scale * factor * std::exp2(cents / 1200) / sampleRate);
    }

private:
    const Layer& layer;
    float factor, phase = Random::Unit(), strayed = 0;
};

void Layer::Tone(Samples& samples, const Note& note) const {
    for (int voice = 0; voice < voices; voice++) {
        Singer singer(*this, voice);
        // Several voices start at random phases, so that they don't all peak together at the
        // start.
        float phase = voices > 1 ? Random::Unit() : 0, bender = 0, step = 0, bend = 0, value = 0;
        for (size_t i = 0; i < samples.size(); i++) {
            if (i % stride == 0) {
                float seconds = float(i) / sampleRate;
                step = singer.Step(seconds, note);
                // The depth fades with time and shrinks for quiet notes, which makes them duller.
                // Dividing by 6.283 turns radians into the turns that Sine expects.
                if (!bell.empty()) bend = At(bell, 1) * note.force * std::exp(silence * seconds / At(bell, 2, 1)) / 6.283f;
            }
            phase = Turn(phase, step);
            if (wave == Wave::Saw) value = Saw(phase, step);
            else if (wave == Wave::Square) value = Saw(phase, step) - Saw(phase < .5f ? phase + .5f : phase - .5f, step);
            else if (!partials.empty()) {
                value = 0;
                // Leaves out harmonics near half the sample rate, which would alias: at a step of
                // .1, only the first four sound.
                for (size_t k = 0; k < partials.size() && step * float(k + 1) < .45f; k++)
                    value += partials[k] * Sine(phase * float(k + 1));
            } else {
                if (!bell.empty()) bender = Turn(bender, step * bell[0]);
                value = Sine(phase + bend * Sine(bender));
            }
            samples[i] += value / std::sqrt(float(voices));
        }
    }
}

void Layer::Hiss(Samples& samples, const Note&) const {
    for (float& sample : samples)
        if (grains == 0) sample = Noise();
        else if (Random::Unit() * sampleRate < grains) sample = Noise() * 8;
}

void Layer::Ring(Samples& samples, const Note& note) const {
    for (float ratio : modes) {
        float phase = 0, beside = 0, step = 0, apart = std::exp2(detune / 1200);
        // With tilt and damp at .5, a mode at 4 times the pitch starts half as loud and fades in
        // half the time.
        float loud = std::pow(ratio, -tilt) * 2 / float(modes.size());
        float keep = std::exp(silence / (std::max(.01f, decay * std::pow(ratio, -damp)) * sampleRate));
        for (size_t i = 0; i < samples.size() && loud > 1e-5f; i++, loud *= keep) {
            if (i % stride == 0) step = pitch.At(float(i) / sampleRate, note.pitch) * note.scale * ratio / sampleRate;
            // Ends this mode for good, even if the pitch would fall again later.
            if (step > .45f) break;
            phase = Turn(phase, step);
            beside = Turn(beside, step * apart);
            samples[i] += loud * (detune > 0 ? .6f * (Sine(phase) + Sine(beside)) : Sine(phase));
        }
    }
}

// Plays a plucked string: a loop of noise, as long as one period of the tone, which a filter dampens each time round.
void Layer::String(Samples& samples, const Note& note) const {
    int courses = detune > 0 ? 2 : 1;
    for (int course = 0; course < courses; course++) {
        float hertz = pitch.At(0, note.pitch) * note.scale * std::exp2(float(course) * detune / 1200);
        float soften = damp * std::min(1.f, std::sqrt(330 / hertz)), period = sampleRate / hertz;
        // One round must last a period: the loop's length, plus about `soften` samples of delay in
        // the damping filter, plus `rest` in the all-pass filter. A period of 100.2 with soften .5
        // gives length 99 and rest .7. The .1 keeps `rest` away from 0, where `bend` would reach 1
        // and the all-pass filter would ring.
        size_t length = std::max<size_t>(2, size_t(period - soften - .1f));
        float rest = period - soften - float(length);  // the fractional part of the loop's length
        float bend = (1 - rest) / (1 + rest);

        Samples noise(length), line(length);
        float smooth = 0, mean = 0, power = 0;
        // Quiet notes start from smoother noise, and so sound darker.
        for (float& sample : noise) sample = smooth += (Noise() - smooth) * std::min(1.f, .25f + .75f * note.force);
        size_t place = std::max<size_t>(1, size_t(pluck * float(length)));
        for (size_t i = 0; i < length; i++) {
            // Subtracting a shifted copy weakens the harmonics that rest at the plucked point: at
            // .2, every fifth.
            line[i] = noise[i] - noise[(i + place) % length];
            mean += line[i] / float(length);
        }
        for (float& sample : line) {
            // A constant offset would pass the damping filter unweakened and linger in the loop.
            sample -= mean;
            power += sample * sample / float(length);
        }

        // `keep` is the loss per round, so that the string reaches a thousandth after `decay`
        // seconds. `loud` evens out the random power of the noise.
        float keep = std::exp(silence * period / (decay * sampleRate)), loud = .3f / std::sqrt(power + 1e-9f) / float(courses);
        float last = 0, in = 0, out = 0;
        for (size_t i = 0, at = 0; i < samples.size(); i++, at = at + 1 == length ? 0 : at + 1) {
            float now = line[at], softer = (now + (last - now) * soften) * keep;
            last = now;
            // Needs the previous `in` and `out`, so `in` may change only afterwards.
            out = bend * (softer - out) + in;
            in = softer;
            line[at] = out;
            samples[i] += now * loud;
        }
    }
}

// Plays a voice: pulses of the vocal cords, filtered by the resonances of the mouth.
void Layer::Voice(Samples& samples, const Note& note) const {
    static const float hollows[5][4] = {
        {350, 650, 2500, 3400},   // u, in hertz
        {480, 840, 2650, 3500},   // o
        {760, 1180, 2750, 3700},  // a
        {480, 1900, 2600, 3700},  // e
        {300, 2250, 3000, 3900},  // i
    };
    static const float loud[4] = {2, 2, 1.5f, 1};
    // Collects all voices first, so that the mouth's filters run only once.
    Samples throat(samples.size());
    for (int voice = 0; voice < voices; voice++) {
        Singer singer(*this, voice);
        float phase = Random::Unit(), step = 0, pulse = 1, smooth = 0;
        bool isOdd = false;
        for (size_t i = 0; i < samples.size(); i++) {
            if (i % stride == 0) step = singer.Step(float(i) / sampleRate, note);
            phase += step;
            if (phase >= 1) {  // for growling, every second pulse is weaker, and all differ
                phase -= 1;
                isOdd = !isOdd;
                pulse = 1 - growl * (isOdd ? .55f : 0) + growl * .45f * Noise();
            }
            smooth += (Saw(phase, step) * pulse - smooth) * .6f;
            throat[i] += smooth / std::sqrt(float(voices)) + Noise() * breath * (.3f + .7f * phase);
        }
    }
    std::array<Filter, 4> filters;
    for (size_t i = 0; i < samples.size(); i++) {
        if (i % stride == 0) {
            // Vowels count from 1 to 5: 3.5 gives 2.5 here, half way between a and e. `from` stops
            // at 3, so that the next row exists even for 5.
            float vowel = std::clamp(mouth.At(float(i) / sampleRate), 1.f, 5.f) - 1;
            size_t from = std::min<size_t>(3, size_t(vowel));
            for (size_t k = 0; k < 4; k++)
                filters[k].Tune(std::lerp(hollows[from][k], hollows[from + 1][k], vowel - float(from)) / size, 5 + float(k) * 2);
        }
        for (size_t k = 0; k < 4; k++) {
            filters[k].Step(throat[i]);
            samples[i] += filters[k].band * loud[k];
        }
    }
}

void Layer::Shape(Samples& samples, const Note& note) const {
    for (size_t i = 0; i < samples.size(); i++) {
        float seconds = float(i) / sampleRate, level = 1;
        // Rises along a quarter of a sine. An attack of 0 never gets here, so nothing is divided
        // by 0.
        if (seconds < attack) level = Sine(seconds / attack / 4);
        else if (!EndsByItself() && seconds > attack + hold)
            level = sustain + (1 - sustain) * std::exp(silence * (seconds - attack - hold) / decay);
        if (release > 0 && seconds > note.length) level *= std::exp(silence * (seconds - note.length) / release);
        if (!tremolo.empty()) level *= 1 - At(tremolo, 1) * (.5f + .5f * Sine(seconds * tremolo[0]));
        samples[i] *= level;
    }
    // The last samples fade to exactly 0, since a sudden end would click.
    size_t fade = std::min<size_t>(samples.size(), 200);
    for (size_t i = 0; i < fade; i++) samples[samples.size() - 1 - i] *= float(i) / float(fade);
}

void Layer::Colour(Samples& samples, const Note& note) const {
    auto pass = [&](const SoundCurve& hertz, float factor, float narrow, float Filter::* kept) {
        if (hertz.IsZero()) return;
        Filter filter;
        for (size_t i = 0; i < samples.size(); i++) {
            if (i % stride == 0) filter.Tune(hertz.At(float(i) / sampleRate, note.pitch) * note.scale * factor, narrow);
            filter.Step(samples[i]);
            samples[i] = filter.*kept;
        }
    };
    pass(band, 1, q, &Filter::band);
    // With touch 1, a note of force .5 halves the cutoff; with touch 0, force has no influence on
    // it.
    pass(low, std::pow(note.force, touch), band.IsZero() ? q : .7f, &Filter::low);
    pass(high, 1, .7f, &Filter::high);
    if (!body.empty()) {
        std::vector<Filter> hollows(body.size());
        for (size_t k = 0; k < body.size(); k++) hollows[k].Tune(body[k], 4);
        for (float& sample : samples) {
            // Keeps the dry sound and adds the resonances, each filtered from the same input.
            float sum = sample;
            for (Filter& hollow : hollows) {
                hollow.Step(sample);
                sum += hollow.band;
            }
            sample = sum;
        }
    }
    if (drive > 0)
        for (float& sample : samples) sample = std::tanh(sample * drive) / std::tanh(drive);
    float level = gain.At(0), slope = 0;
    for (size_t i = 0; i < samples.size(); i++, level += slope) {
        // Aims from the present level at the curve's value one stride ahead, so the gain moves
        // without steps and rounding errors don't add up.
        if (i % stride == 0) slope = (gain.At(float(i + stride) / sampleRate) - level) / stride;
        samples[i] *= level * note.force;
    }
}

Samples Layer::Play(const Note& note) const {
    // A sustained sound lasts as long as the note and its release, others until their decay is
    // over. With a release, nothing needs to be computed beyond its end.
    float seconds = EndsByItself() ? decay : sustain > 0 ? note.length + release : attack + hold + decay;
    if (release > 0) seconds = std::min(seconds, note.length + release);
    Samples samples(SamplesIn(seconds));
    (this->*sources.at(source))(samples, note);
    // Shaping comes before the effects, so `drive` distorts the loud start more than the fading
    // end.
    Shape(samples, note);
    Colour(samples, note);
    return samples;
}
