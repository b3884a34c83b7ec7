// Notes as text. The entries of a bar have the same length:
//   D5 - F5 . | x x (x x) X     a note held, a rest, strokes, the third step shared by two, an accent
//   1 5 8 10 | * - b -          steps of the chord's scale, the whole chord, its lowest note
// A note may end with ! (loud) or , (soft); + joins notes that sound together.
#pragma once
#include <string>
#include <string_view>
#include <vector>

struct Chord {
    int root = 0, lowest = 0;  // semitones above C
    std::vector<int> tones;    // semitones above the root
};

struct ScoreNote {
    float beat, beats;
    int pitch;  // C4 is 60; 0 for a stroke
    float force;
};

class Score {
public:
    // Read repeats its text until the section is full; `from` is the lowest pitch of notes that follow the chords.
    explicit Score(std::string_view chords);
    std::vector<ScoreNote> Read(std::string_view text, int from);

    static constexpr float beatsInBar = 4;
    int bars = 0;       // length of the section
    std::string fault;  // the first error in the texts; empty if there is none

private:
    struct Span {
        float beat, beats;
        std::string_view text;
    };
    std::vector<Span> Divide(std::string_view text, int& bars);
    void Divide(std::string_view text, float beat, float beats, std::vector<Span>& spans);
    void Play(std::string_view word, const Span& span, float beat, int from, std::vector<ScoreNote>& notes);
    const Chord& ChordAt(float beat) const;
    void Fail(const std::string& what);

    std::vector<std::pair<float, Chord>> chords;  // by their first beat
};
