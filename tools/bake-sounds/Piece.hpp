// Music: sections one after the other, in each of them a line of notes for every player.
#pragma once
#include <functional>

#include "tools/bake-sounds/Instrument.hpp"

class Piece {
public:
    struct Part {
        FIELD(std::string, notes);       // see Score
        FIELD(std::string, with);        // the instrument, when it is not called like the part
        FIELD(std::string, from, "C4");  // the lowest pitch of what follows the chords
        FIELD(float, gain, 1);
        FIELD(float, pan, 0);
        FIELD(float, room, .3f);
        FIELD(float, force, 1);
    };

    FIELD(float, tempo, 100);  // beats a minute
    FIELD(float, hall, 2.2f);  // seconds until it is silent
    FIELD(bool, loop, false);  // it begins again without a seam
    FIELD(float, fade, 2);     // seconds in which one that ends dies away
    FIELD(float, end, 0);      // seconds after which nothing rings on

    void Read(const Document& document, const Node& object, const Instruments& instruments);
    Stereo Play() const;

private:
    struct Section {
        FIELD(std::string, chords);
        FIELD(std::string, like);     // an earlier section whose lines are played too, unless they are written anew
        FIELD(SoundCurve, force, 1);  // through its beats
        std::map<std::string, Part, std::less<>> parts;
    };
    struct Event {
        float seconds, pan, gain, room;
        Note note;
        const Instrument* instrument;
    };
    void ReadSection(const Document& document, const Node& object, const Instruments& instruments);

    std::map<std::string, Section, std::less<>> sections;
    std::map<std::string, Part, std::less<>> band;  // how each player sounds throughout
    std::vector<Event> events;
    float length = 0;  // in seconds
};
