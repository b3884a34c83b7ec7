// One thing that sounds, and what shapes it. Instruments and sounds are made of layers.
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
    float length = 1;   // seconds until it is let go
    float force = 1;
    float scale = 1;  // of all frequencies: no two steps sound the same
};

struct Layer {
    static bool IsSource(std::string_view name);
    Samples Play(const Note& note) const;

    std::string source;  // tone, noise, ring (a struck body), string (a plucked one) or voice
    FIELD(SoundCurve, pitch, 1, true);
    FIELD(SoundCurve, gain, 1);
    FIELD(float, width, 0);  // above 0 two players stand on the two sides

    // How it rises and falls, in seconds. Falling means falling to a thousandth.
    FIELD(float, attack, .002f);
    FIELD(float, hold, 0);
    FIELD(float, decay, .2f);
    FIELD(float, sustain, 0);    // what is left after the decay, until the note is let go
    FIELD(float, release, 0);    // 0: the note rings on by itself
    FIELD(Floats, tremolo, {});  // times a second, depth

    // tone, voice
    FIELD(int, voices, 1);
    FIELD(float, detune, 0);     // cents between the lowest and the highest voice, or the two courses of a ring or string
    FIELD(Floats, vibrato, {});  // times a second, cents, seconds until it is full
    FIELD(float, drift, 0);      // cents by which the pitch strays
    FIELD(Wave, wave, Wave::Sine);
    FIELD(Floats, partials, {});  // of a sine: how loud its harmonics are
    FIELD(Floats, bell, {});      // of a sine: another one that bends it: ratio, depth, decay
    FIELD(SoundCurve, mouth, 3);  // of a voice: its vowels
    FIELD(float, size, 1);        // of a voice: the head's; goblins have .7
    FIELD(float, growl, 0);       // of a voice, 0 to 1
    FIELD(float, breath, 0);      // of a voice, 0 to 1

    FIELD(float, grains, 0);  // of noise: single clicks, so many a second

    // ring, string
    FIELD(Floats, modes, {1});  // the tones of a ring as multiples of its pitch
    FIELD(float, tilt, .5f);    // how much softer high tones are
    FIELD(float, damp, .5f);    // how much faster high tones end
    FIELD(float, pluck, .2f);   // where the string is plucked

    // What the sound passes through
    FIELD(SoundCurve, band, 0);  // only what lies round this many hertz
    FIELD(SoundCurve, low, 0);   // only what lies below
    FIELD(SoundCurve, high, 0);  // only what lies above
    FIELD(float, q, .7f);        // how narrowly
    FIELD(float, touch, 0);      // how much of its brightness a soft note loses
    FIELD(Floats, body, {});     // where its wood or metal resounds, in hertz
    FIELD(float, drive, 0);      // how hard it is pressed against its limits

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
