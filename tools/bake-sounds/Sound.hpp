// A clip for an event of the game: layers and played instruments, each at its time, in a room.
#pragma once
#include "tools/bake-sounds/Instrument.hpp"

using Curves = std::vector<SoundCurve>;

struct Sound {
    // When and how often something sounds.
    struct Cue {
        Instrument instrument;
        FIELD(float, at, 0);
        FIELD(Curves, notes, {});   // what is played, one after the other
        FIELD(int, times, 1);       // how often, when there are more times than notes they begin anew
        FIELD(float, every, .1f);   // seconds from one time to the next
        FIELD(float, scatter, 0);   // seconds by which each time may come late
        FIELD(float, fade, 1);      // how loud each time is beside the one before
        FIELD(float, length, .2f);  // of each note
        FIELD(float, force, 1);
        FIELD(float, pan, 0);  // from -1 to 1
    };

    FIELD(int, variants, 1);     // files that differ a little, for what is heard often
    FIELD(float, vary, .05f);    // how far their pitch differs
    FIELD(float, room, .1f);     // how much of the hall is heard
    FIELD(float, hall, .8f);     // seconds until it is silent
    FIELD(Floats, echo, {});     // seconds to the next one, how loud it is beside the one before
    FIELD(float, drive, 0);      // how hard all is pressed together
    FIELD(float, level, 0);      // decibels above the loudness of a blow, -16 to 3
    FIELD(bool, stereo, false);  // for what has no place in the world
    FIELD(float, end, 0);        // seconds after which nothing rings on
    FIELD(float, loop, 0);       // seconds; then it begins again without a seam
    std::vector<Cue> cues;

    void Read(const Document& document, const Node& object, const Instruments& instruments);
    Stereo Play(int variant) const;  // the seed of Random decides what differs
};
