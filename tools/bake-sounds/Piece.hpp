// A piece of music: a series of sections, each with a line of notes for every player.
#pragma once
#include <functional>

#include "tools/bake-sounds/Instrument.hpp"

class Piece {
public:
    struct Part {
        FIELD(std::string, notes);       // see Score
        FIELD(std::string, with);        // the instrument, if its name differs from the part's
        FIELD(std::string, from, "C4");  // lowest pitch of notes that follow the chords
        FIELD(float, gain, 1);
        FIELD(float, pan, 0);     // from -1 to 1
        FIELD(float, room, .3f);  // volume of the reverberation
        FIELD(float, force, 1);
    };

    FIELD(float, tempo, 100);   // beats per minute
    FIELD(float, hall, 2.2f);   // duration of the reverberation in seconds
    FIELD(bool, loop, false);   // repeats without a seam
    FIELD(std::string, entry);  // for a loop: the section at which its second recording begins
    FIELD(float, fade, 2);      // seconds of the fade-out at the end
    FIELD(float, end, 0);       // length limit in seconds, including reverberation; 0: none

    void Read(const Document& document, const Node& object, const Instruments& instruments);
    Stereo Play() const;
    float entrySeconds = 0;

private:
    struct Section {
        FIELD(std::string, chords);
        FIELD(std::string, like);     // an earlier section, whose lines are used unless this section has its own
        FIELD(SoundCurve, force, 1);  // volume over its beats
        std::map<std::string, Part, std::less<>> parts;
    };
    struct Event {
        float seconds, pan, gain, room;
        Note note;
        const Instrument* instrument;
    };
    void ReadSection(const Document& document, const Node& object, const Instruments& instruments);

    std::map<std::string, Section, std::less<>> sections;
    std::map<std::string, Part, std::less<>> band;  // settings of each player for all sections
    std::vector<Event> events;
    float length = 0;  // in seconds
};
