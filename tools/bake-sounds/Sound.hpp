// A sound effect: layers and instruments, each with its own start, and reverberation.
#pragma once
#include "tools/bake-sounds/Instrument.hpp"

using Curves = std::vector<SoundCurve>;

struct Sound {
    // One part of the sound: an instrument, and when and how often it plays.
    struct Cue {
        Instrument instrument;
        FIELD(float, at, 0);
        FIELD(Curves, notes, {});   // played one after the other
        FIELD(int, times, 1);       // how often it plays, but at least once for each note
        FIELD(float, every, .1f);   // seconds between repetitions
        FIELD(float, scatter, 0);   // largest random delay in seconds
        FIELD(float, fade, 1);      // volume of each repetition relative to the one before
        FIELD(float, length, .2f);  // seconds of each note
        FIELD(float, force, 1);
        FIELD(float, pan, 0);  // from -1 to 1
    };

    FIELD(int, variants, 1);     // number of slightly different files, for frequent sounds
    FIELD(float, vary, .05f);    // largest change of pitch in the variants, in octaves
    FIELD(float, room, .1f);     // volume of the reverberation
    FIELD(float, hall, .8f);     // duration of the reverberation in seconds
    FIELD(Floats, echo, {});     // seconds between echoes, volume relative to the one before
    FIELD(float, drive, 0);      // distortion of the whole
    FIELD(float, level, 0);      // decibels relative to the loudness of a hit, from -16 to 3
    FIELD(bool, stereo, false);  // for sounds without a position in the world
    FIELD(float, end, 0);        // length limit in seconds, including reverberation; 0: none
    FIELD(float, loop, 0);       // seconds after which it repeats without a seam; 0: no loop
    std::vector<Cue> cues;

    void Read(const Document& document, const Node& object, const Instruments& instruments);
    Stereo Play(int variant) const;  // 0: the plain sound
};
