#include "tools/bake-sounds/Layer.hpp"

#include <array>

#include "tools/bake-sounds/Filter.hpp"

constexpr size_t stride = 16;  // samples between two looks at a curve
constexpr float silence = -6.9f;  // the exponent of a thousandth

static float Sine(float turns) {
    static const auto table = [] {
        std::array<float, 2049> values;
        for (size_t i = 0; i < values.size(); i++) values[i] = float(std::sin(double(i) * 2 * 3.141592653589793 / 2048));
        return values;
    }();
    float place = (turns - std::floor(turns)) * 2048;
    size_t index = size_t(place);
    return table[index] + (table[index + 1] - table[index]) * (place - float(index));
}

// Rounds off the jump of a saw, which would else ring in false pitches.
static float Saw(float phase, float step) {
    float value = 2 * phase - 1;
    if (phase < step) phase /= step, value -= 2 * phase - phase * phase - 1;
    else if (phase > 1 - step) phase = (phase - 1) / step, value -= phase * phase + 2 * phase + 1;
    return value;
}

static float At(const Floats& values, size_t index, float missing = 0) { return index < values.size() ? values[index] : missing; }

// The pitch of one voice of many, moving.
struct Player {
    float factor, vibratoPhase = Random::Unit(), strayed = 0;
    const Layer& layer;
    Player(const Layer& layer, int voice) : layer(layer) {
        float place = layer.voices > 1 ? float(voice) / float(layer.voices - 1) - .5f : 0;
        factor = std::exp2((place * layer.detune + (layer.voices > 1 ? Noise() * layer.detune * .2f : 0)) / 1200);
    }
    float Hertz(float seconds, const Note& note) {
        strayed += (Noise() * 20 - strayed) * .01f;
        float cents = strayed * layer.drift;
        if (!layer.vibrato.empty()) {
            vibratoPhase += layer.vibrato[0] * stride / sampleRate;
            cents += Sine(vibratoPhase) * At(layer.vibrato, 1) * std::min(1.f, seconds / std::max(.001f, At(layer.vibrato, 2)));
        }
        return layer.pitch.At(seconds, note.pitch) * note.scale * factor * std::exp2(cents / 1200);
    }
};

void Layer::Tone(Samples& samples, const Note& note) const {
    float share = 1 / std::sqrt(float(voices));
    for (int voice = 0; voice < voices; voice++) {
        Player player(*this, voice);
        float phase = voices > 1 ? Random::Unit() : 0, bender = 0, step = 0;
        for (size_t i = 0; i < samples.size(); i++) {
            float seconds = float(i) / sampleRate;
            if (i % stride == 0) step = std::min(.5f, player.Hertz(seconds, note) / sampleRate);
            phase += step;
            phase -= float(phase >= 1);
            float value = 0;
            if (wave == Wave::Saw) value = Saw(phase, step);
            else if (wave == Wave::Square) value = Saw(phase, step) - Saw(phase < .5f ? phase + .5f : phase - .5f, step);
            else if (wave == Wave::Triangle) value = 1 - 4 * std::abs(phase - .5f);
            else if (!partials.empty()) {
                for (size_t k = 0; k < partials.size() && step * float(k + 1) < .45f; k++) value += partials[k] * Sine(phase * float(k + 1));
            } else if (!bell.empty()) {
                bender += step * bell[0];
                bender -= std::floor(bender);
                value = Sine(phase + Sine(bender) * At(bell, 1) * note.force * std::exp(silence * seconds / At(bell, 2, 1)) / 6.283f);
            } else value = Sine(phase);
            samples[i] += value * share;
        }
    }
}

void Layer::Hiss(Samples& samples, const Note&) const {
    if (grains == 0) {
        for (float& sample : samples) sample = Noise();
        return;
    }
    for (float& sample : samples) {
        float chance = Random::Unit() * sampleRate;
        if (chance < grains) sample = Noise() * 8;
    }
}

void Layer::Ring(Samples& samples, const Note& note) const {
    for (size_t mode = 0; mode < modes.size(); mode++) {
        float ratio = modes[mode], phase = 0, step = 0;
        float courses = detune > 0 ? std::exp2(detune / 1200) : 1, phase2 = 0;
        float loud = std::pow(ratio, -tilt) / float(modes.size()) * 2;
        float fall = std::exp(silence / (std::max(.01f, decay * std::pow(ratio, -damp)) * sampleRate));
        for (size_t i = 0; i < samples.size() && loud > 1e-5f; i++, loud *= fall) {
            if (i % stride == 0) step = pitch.At(float(i) / sampleRate, note.pitch) * note.scale * ratio / sampleRate;
            if (step > .45f) break;
            phase += step;
            float value = Sine(phase);
            if (detune > 0) phase2 += step * courses, value = (value + Sine(phase2)) * .6f;
            samples[i] += value * loud;
        }
    }
}

// Noise that runs round and round in a loop as long as one swing of the string, and loses its edges on the way.
void Layer::String(Samples& samples, const Note& note) const {
    int courses = detune > 0 ? 2 : 1;
    for (int course = 0; course < courses; course++) {
        float hertz = pitch.At(0, note.pitch) * note.scale * std::exp2(float(course) * detune / 1200);
        float soften = damp * std::min(1.f, std::sqrt(330 / hertz)), period = sampleRate / hertz;
        size_t length = std::max<size_t>(2, size_t(period - soften - .1f));
        float rest = period - soften - float(length), bend = (1 - rest) / (1 + rest);

        Samples line(length);
        float smooth = 0, mean = 0, power = 0, edge = std::min(1.f, .25f + .75f * note.force);
        for (float& sample : line) sample = smooth += (Noise() - smooth) * edge;
        Samples picked = line;
        size_t place = std::max<size_t>(1, size_t(pluck * float(length)));
        for (size_t i = 0; i < length; i++) picked[i] -= line[(i + place) % length], mean += picked[i] / float(length);
        for (float& sample : picked) sample -= mean, power += sample * sample / float(length);
        line = picked;

        float keep = std::exp(silence * period / (decay * sampleRate)), last = 0, in = 0, out = 0;
        float loud = .3f / std::sqrt(power + 1e-9f) / float(courses);
        for (size_t i = 0, at = 0; i < samples.size(); i++, at = at + 1 == length ? 0 : at + 1) {
            float now = line[at];
            float softer = (now + (last - now) * soften) * keep;
            last = now;
            out = bend * (softer - out) + in, in = softer;
            line[at] = out;
            samples[i] += now * loud;
        }
    }
}

// Pulses of a throat, formed by the resonances of a mouth.
void Layer::Voice(Samples& samples, const Note& note) const {
    static const float formants[5][4] = {{350, 650, 2500, 3400}, {480, 840, 2650, 3500}, {760, 1180, 2750, 3700}, {480, 1900, 2600, 3700}, {300, 2250, 3000, 3900}};
    static const float loud[4] = {1, .6f, .28f, .16f};
    Samples throat(samples.size());
    for (int voice = 0; voice < voices; voice++) {
        Player player(*this, voice);
        float phase = Random::Unit(), step = 0, pulse = 1, smooth = 0;
        bool isOdd = false;
        for (size_t i = 0; i < samples.size(); i++) {
            if (i % stride == 0) step = player.Hertz(float(i) / sampleRate, note) / sampleRate;
            phase += step;
            if (phase >= 1) {  // each second pulse of a growl is weaker, and none is like the last
                phase -= 1, isOdd = !isOdd;
                pulse = 1 - growl * (isOdd ? .55f : 0) + growl * .45f * Noise();
            }
            smooth += (Saw(phase, step) * pulse - smooth) * .35f;
            throat[i] += smooth / std::sqrt(float(voices)) + Noise() * breath * (.3f + .7f * phase);
        }
    }
    Filter mouths[4];
    for (size_t i = 0; i < samples.size(); i++) {
        if (i % stride == 0) {
            float vowel = std::clamp(mouth.At(float(i) / sampleRate), 1.f, 5.f) - 1;
            size_t from = std::min<size_t>(3, size_t(vowel));
            for (size_t k = 0; k < 4; k++) {
                float hertz = formants[from][k] + (formants[from + 1][k] - formants[from][k]) * (vowel - float(from));
                mouths[k].Tune(hertz / size, 5 + float(k) * 2);
            }
        }
        for (size_t k = 0; k < 4; k++) mouths[k].Step(throat[i]), samples[i] += mouths[k].band * loud[k] * 2;
    }
}

void Layer::Shape(Samples& samples, const std::string& source, const Note& note) const {
    float lastTremolo = 0;
    for (size_t i = 0; i < samples.size(); i++) {
        float seconds = float(i) / sampleRate, level = 1;
        if (seconds < attack) level = Sine(seconds / attack / 4);
        else if (!EndsByItself(source) && seconds > attack + hold) level = sustain + (1 - sustain) * std::exp(silence * (seconds - attack - hold) / decay);
        if (release > 0 && seconds > note.length) level *= std::exp(silence * (seconds - note.length) / release);
        if (!tremolo.empty()) lastTremolo = Sine(seconds * tremolo[0]) * .5f + .5f;
        samples[i] *= level * (1 - lastTremolo * At(tremolo, 1));
    }
    size_t fade = std::min<size_t>(samples.size(), 200);
    for (size_t i = 0; i < fade; i++) samples[samples.size() - 1 - i] *= float(i) / float(fade);
}

void Layer::Colour(Samples& samples, const Note& note) const {
    float bright = std::pow(note.force, touch);
    auto pass = [&](const Curve& hertz, float factor, float q, float Filter::*kept) {
        if (hertz.IsZero()) return;
        Filter filter;
        for (size_t i = 0; i < samples.size(); i++) {
            if (i % stride == 0) filter.Tune(hertz.At(float(i) / sampleRate, note.pitch) * factor * note.scale, q);
            filter.Step(samples[i]);
            samples[i] = filter.*kept;
        }
    };
    pass(band, 1, q, &Filter::band);
    pass(low, bright, band.IsZero() ? q : .7f, &Filter::low);
    pass(high, 1, .7f, &Filter::high);
    if (!body.empty()) {
        std::vector<Filter> hollows(body.size());
        for (size_t k = 0; k < body.size(); k++) hollows[k].Tune(body[k], 4);
        for (float& sample : samples) {
            float sum = sample;
            for (Filter& hollow : hollows) hollow.Step(sample), sum += hollow.band;
            sample = sum;
        }
    }
    if (drive > 0)
        for (float& sample : samples) sample = std::tanh(sample * drive) / std::tanh(drive);
    for (size_t i = 0; i < samples.size(); i++) samples[i] *= gain * note.force;
}

bool Layer::IsSource(std::string_view name) { return name == "tone" || name == "noise" || name == "ring" || name == "string" || name == "voice"; }

Samples Layer::Play(const std::string& source, const Note& note) const {
    float seconds = EndsByItself(source) ? decay : sustain > 0 ? note.length + release : attack + hold + decay;
    if (release > 0) seconds = std::min(seconds, note.length + release);
    Samples samples(SamplesIn(seconds));
    if (source == "tone") Tone(samples, note);
    else if (source == "noise") Hiss(samples, note);
    else if (source == "ring") Ring(samples, note);
    else if (source == "string") String(samples, note);
    else Voice(samples, note);
    Shape(samples, source, note);
    Colour(samples, note);
    bool isSwelling = swell.ToText() != "";
    for (size_t i = 0; i < samples.size() && isSwelling; i++) samples[i] *= swell.At(float(i) / sampleRate);
    return samples;
}
