// A synthesised sound and its processing. Instruments and sound effects consist of layers.
#pragma once
#include <map>
#include <string>

#include "engine/core/Type.hpp"
#include "tools/bake-sounds/Signal.hpp"
#include "tools/bake-sounds/SoundCurve.hpp"

ENUM(Wave, Sine, Saw, Square);
using Floats = std::vector<float>;

struct Note {
    float pitch = 440;  // in hertz
    float length = 1;   // seconds until the note is released
    float force = 1;    // how hard it is played: affects volume and brightness
    float scale = 1;    // factor for all frequencies, so that repetitions sound different
};

struct Layer {
    static bool IsSource(std::string_view name);
    Samples Play(const Note& note) const;

    std::string source;  // tone, noise, ring (a struck object), string (plucked) or voice
    FIELD(SoundCurve, pitch, 1, true);
    FIELD(SoundCurve, gain, 1);
    FIELD(float, width, 0);  // above 0, the left and the right side differ

    // The volume over time, in seconds. Decay and release are the times for falling to a thousandth.
    FIELD(float, attack, .002f);
    FIELD(float, hold, 0);
    FIELD(float, decay, .2f);
    FIELD(float, sustain, 0);    // volume after the decay, until the note is released
    FIELD(float, release, 0);    // 0: the note is not damped on release
    FIELD(Floats, tremolo, {});  // times per second, depth

    // Fields for the sources tone and voice
    FIELD(int, voices, 1);
    FIELD(float, detune, 0);     // cents from the lowest to the highest voice; a ring or string sounds twice, this far apart
    FIELD(Floats, vibrato, {});  // times per second, cents, seconds until full strength
    FIELD(float, drift, 0);      // random change of pitch, in cents
    FIELD(Wave, wave, Wave::Sine);
    FIELD(Floats, partials, {});  // for sine: volume of the harmonics
    FIELD(Floats, bell, {});      // for sine: frequency modulation by another sine: ratio, depth, decay
    FIELD(SoundCurve, mouth, 3);  // for voice: the vowels, such as u>a; 3 is an a
    FIELD(float, size, 1);        // for voice: size of the head; goblins have .7
    FIELD(float, growl, 0);       // for voice: 0 to 1
    FIELD(float, breath, 0);      // for voice: 0 to 1

    FIELD(float, grains, 0);  // for noise: separate clicks, this many per second

    // Fields for the sources ring and string
    FIELD(Floats, modes, {1});  // frequencies of a ring as multiples of its pitch
    FIELD(float, tilt, .5f);    // how much quieter high frequencies are
    FIELD(float, damp, .5f);    // how much faster high frequencies fade
    FIELD(float, pluck, .2f);   // position at which the string is plucked

    // Filters and effects
    FIELD(SoundCurve, band, 0);  // band-pass filter, in hertz
    FIELD(SoundCurve, low, 0);   // low-pass filter
    FIELD(SoundCurve, high, 0);  // high-pass filter
    FIELD(float, q, .7f);        // resonance of the filters
    FIELD(float, touch, 0);      // how much of their high frequencies quiet notes lose
    FIELD(Floats, body, {});     // resonances of the instrument's body, in hertz
    FIELD(float, drive, 0);      // distortion

private:
    bool EndsByItself() const { return source == "ring" || source == "string"; }
    void Tone(Samples& samples, const Note& note) const;
    void Hiss(Samples& samples, const Note& note) const;
    void Ring(Samples& samples, const Note& note) const;
    void String(Samples& samples, const Note& note) const;
    void Voice(Samples& samples, const Note& note) const;
    void Shape(Samples& samples, const Note& note) const;
    void Colour(Samples& samples, const Note& note) const;

    using Source = void (Layer::*)(Samples& samples, const Note& note) const;
    static const std::map<std::string_view, Source> sources;
};
