// One thing that sounds, and what shapes it: sounds and instruments are made of layers.
#pragma once
#include "engine/core/Type.hpp"
#include "tools/bake-sounds/Curve.hpp"
#include "tools/bake-sounds/Signal.hpp"

ENUM(Wave, Sine, Triangle, Saw, Square);
using Floats = std::vector<float>;

struct Note {
    float pitch = 440;   // in hertz
    float length = 1;    // seconds until it is let go
    float force = 1;
    float scale = 1;     // of all frequencies: no two steps sound the same
};

struct Layer {
    static bool IsSource(std::string_view name);  // tone, noise, ring, string or voice
    Samples Play(const std::string& source, const Note& note) const;

    FIELD(Curve, pitch, 1, true);
    FIELD(float, gain, 1);
    FIELD(float, width, 0);  // above 0 two players stand on the two sides

    // How loud through time, in seconds. Falling means falling to a thousandth.
    FIELD(float, attack, .002f);
    FIELD(float, hold, 0);
    FIELD(float, decay, .2f);
    FIELD(float, sustain, 0);  // what is left after the decay, until the note is let go
    FIELD(float, release, 0);  // 0: the note rings on by itself
    FIELD(Curve, swell, 1);
    FIELD(Floats, tremolo, {});  // times a second, depth

    // tone, voice
    FIELD(Wave, wave, Wave::Sine);
    FIELD(Floats, partials, {});  // of a sine: how loud its harmonics are
    FIELD(Floats, bell, {});      // of a sine: a second one that bends it: ratio, depth, decay
    FIELD(int, voices, 1);
    FIELD(float, detune, 0);      // cents from the lowest to the highest voice; of a ring or string between its two courses
    FIELD(Floats, vibrato, {});   // times a second, cents, seconds until it is full
    FIELD(float, drift, 0);       // cents that the pitch strays
    FIELD(Curve, mouth, 3);       // of a voice: its vowels
    FIELD(float, size, 1);        // of a voice: the head's; goblins have .7
    FIELD(float, growl, 0);       // of a voice, 0 to 1
    FIELD(float, breath, 0);      // of a voice, 0 to 1

    FIELD(float, grains, 0);  // of noise: single clicks, so many a second

    // ring, string
    FIELD(Floats, modes, {1});  // the ring's tones as multiples of its pitch
    FIELD(float, tilt, .5f);    // how much softer high tones are
    FIELD(float, damp, .5f);    // how much faster high tones end
    FIELD(float, pluck, .2f);   // where the string is plucked

    // What the sound passes through
    FIELD(Curve, high, 0);  // nothing below this many hertz
    FIELD(Curve, low, 0);   // nothing above
    FIELD(Curve, band, 0);  // only round this
    FIELD(float, q, .7f);   // how narrowly
    FIELD(float, touch, 0);  // how much a soft note loses of its brightness
    FIELD(Floats, body, {});  // where its wood or metal resounds, in hertz
    FIELD(float, drive, 0);  // how far it is pressed into the limits

private:
    bool EndsByItself(const std::string& source) const { return source == "ring" || source == "string"; }
    void Shape(Samples& samples, const std::string& source, const Note& note) const;
    void Colour(Samples& samples, const Note& note) const;
    void Tone(Samples& samples, const Note& note) const;
    void Hiss(Samples& samples, const Note& note) const;
    void Ring(Samples& samples, const Note& note) const;
    void String(Samples& samples, const Note& note) const;
    void Voice(Samples& samples, const Note& note) const;
};
