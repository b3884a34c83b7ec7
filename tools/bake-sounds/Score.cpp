/*
 * Translates lines of text into notes with beats and pitches. Divide splits a text into bars and
 * each bar into equal spans, for chords and notes alike. The constructor keeps the chords with
 * their first beats and sets the number of bars; Read then repeats a line over those bars, and
 * Play looks up the chord at each beat to turn words into pitches. The first error stays in
 * `fault`, after which Read returns no notes for later lines.
 */
#include "tools/bake-sounds/Score.hpp"

#include <algorithm>
#include <optional>

#include "tools/bake-sounds/SoundCurve.hpp"

// Parses "Dm7/A": root, accidental, type of chord, lowest note.
static std::optional<Chord> ParseChord(std::string_view text) {
    // The tones are more than sounds: Play takes 3 as the sign of a minor chord and 11 as that of
    // a major seventh, and uses the second tone where there is no third.
    static const std::pair<std::string_view, std::vector<int>> kinds[] = {
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},     {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"5", {0, 7}},        {"sus", {0, 5, 7}},   {"sus2", {0, 2, 7}},
        {"add9", {0, 2, 4, 7}},  {"m9", {0, 2, 3, 7}}, {"6", {0, 4, 7, 9}},  {"dim", {0, 3, 6}},
    };
    // Takes the root off the front of `name`, so that only the type of chord remains. The octave
    // "1" merely completes the name of a note; the remainder by 12 removes it again.
    auto root = [](std::string_view& name) {
        size_t length = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
        std::optional<int> note = ParseNote(std::string(name.substr(0, length)) + "1");
        name.remove_prefix(std::min(length, name.size()));
        return note ? std::optional(*note % 12) : std::nullopt;
    };
    std::string_view lowest = text.find('/') == text.npos ? text : text.substr(text.find('/') + 1);
    text = text.substr(0, text.find('/'));
    // "Dm7/A" gives 2 for D and 9 for A, and leaves "m7" to compare. Without a slash the root is
    // also the lowest note.
    std::optional<int> above = root(text), below = root(lowest);
    if (!above || !below) return std::nullopt;
    for (const auto& [kind, tones] : kinds)
        if (kind == text) return Chord{*above, *below, tones};
    return std::nullopt;
}

Score::Score(std::string_view text) {
    for (const Span& span : Divide(text, bars)) {
        // A "-" adds no entry, so the chord before it goes on sounding.
        std::optional<Chord> chord = ParseChord(span.text);
        if (chord) chords.emplace_back(span.beat, *chord);
        else if (span.text != "-") Fail("\"" + std::string(span.text) + "\" is no chord");
    }
    // This fault also protects ChordAt, which needs at least one chord: Read gives up before
    // calling it.
    if (chords.empty()) Fail("there are no chords");
}

void Score::Fail(const std::string& what) {
    if (fault.empty()) fault = what;
}

const Chord& Score::ChordAt(float beat) const {
    // The small tolerance makes up for rounding when a bar is divided into thirds. A beat before
    // the first chord gets the first chord.
    size_t i = 0;
    while (i + 1 < chords.size() && chords[i + 1].first <= beat + .001f) i++;
    return chords[i].second;
}

// A bar line at the very end of the text starts no new bar, but a space after it does and is
// reported as empty. The spans are views into `text`, which must outlive them.
std::vector<Score::Span> Score::Divide(std::string_view text, int& bars) {
    std::vector<Span> spans;
    for (bars = 0; !text.empty(); bars++) {
        std::string_view bar = text.substr(0, text.find('|'));
        text.remove_prefix(std::min(text.size(), bar.size() + 1));
        Divide(bar, float(bars) * beatsInBar, beatsInBar, spans);
    }
    return spans;
}

void Score::Divide(std::string_view text, float beat, float beats, std::vector<Span>& spans) {
    std::vector<std::string_view> words;
    while (true) {
        text.remove_prefix(std::min(text.size(), text.find_first_not_of(" \n")));
        if (text.empty()) break;
        // The first ) closes a group, so groups cannot contain groups. The word keeps its ( as a
        // mark for the loop below, but not its ).
        size_t length = text[0] == '(' ? text.find(')') : text.find_first_of(" \n");
        if (text[0] == '(' && length == text.npos) return Fail("a ( without its )");
        words.push_back(text.substr(0, length));
        text.remove_prefix(std::min(text.size(), words.back().size() + (text[0] == '(')));
    }
    if (words.empty()) Fail("an empty bar");
    for (size_t i = 0; i < words.size(); i++) {
        // In "x x (x x) X" each entry has 1 beat. The group starts at beat 2 and is divided again,
        // so its strokes fall on 2 and 2.5 and last half a beat.
        float share = beats / float(words.size()), at = beat + share * float(i);
        if (words[i][0] == '(') Divide(words[i].substr(1), at, share, spans);
        else spans.push_back({at, share, words[i]});
    }
}

void Score::Play(std::string_view word, const Span& span, float beat, int from, std::vector<ScoreNote>& notes) {
    float force = 1;
    if (word.ends_with('!')) {
        force = 1.3f;
        word.remove_suffix(1);
    } else if (word.ends_with(',')) {
        force = .65f;
        word.remove_suffix(1);
    }
    // Captures `force` by reference, so the louder stroke of "X" takes effect although it is set
    // later.
    auto add = [&](int pitch) { notes.push_back({beat, span.beats, pitch, force}); };
    // Returns the lowest pitch of a tone, in any octave, that is not below `from`.
    auto above = [&](int tone) { return from + ((tone - from) % 12 + 12) % 12; };

    const Chord& chord = ChordAt(beat);
    if (std::optional<int> pitch = ParseNote(word)) return add(*pitch);
    if (word == "x" || word == "X") {
        if (word == "X") force = 1.4f;
        return add(0);
    }
    if (word == "b") return add(above(chord.lowest));
    // Each tone is moved above `from` by itself, so the chord stays within one octave. G from C4
    // upwards gives 67, 71 and 62, not 67, 71 and 74.
    if (word == "*") {
        for (int tone : chord.tones) add(above(chord.root + tone));
        return;
    }
    int step = 0;
    for (char c : word) step = c >= '0' && c <= '9' ? step * 10 + c - '0' : -1000000;
    if (step < 1) return Fail("\"" + std::string(word) + "\" is no note");
    bool isMinor = std::count(chord.tones.begin(), chord.tones.end(), 3),
         hasSeventh = std::count(chord.tones.begin(), chord.tones.end(), 11);
    // The seventh step is the minor seventh in both scales, unless the chord itself has a major
    // one.
    static const int major[] = {0, 2, 4, 5, 7, 9, 10}, minor[] = {0, 2, 3, 5, 7, 8, 10};
    // Step 10 is degree 2, the third, one octave up: over C from C4 it gives 60 + 4 + 12 = 76.
    int degree = (step - 1) % 7, octave = (step - 1) / 7;
    int tone = degree == 6 && hasSeventh ? 11 : isMinor ? minor[degree] : major[degree];
    if (degree == 2 && !isMinor && !std::count(chord.tones.begin(), chord.tones.end(), 4))
        tone = chord.tones[1];  // open chords have no third
    // Only the root is moved above `from`. The step is added to it, so that higher steps always
    // sound higher.
    add(above(chord.root) + tone + 12 * octave);
}

std::vector<ScoreNote> Score::Read(std::string_view text, int from) {
    std::vector<ScoreNote> notes;
    if (!fault.empty()) return notes;
    int length = 0;
    std::vector<Span> spans = Divide(text, length);
    // A line of 2 bars is played four times in a section of 8, while 3 bars do not fit. The test
    // for 0 must come first, before the division. The fault also keeps the loop below from
    // starting, which would not advance with a length of 0.
    if (length == 0 || bars % length != 0) Fail(std::to_string(length) + " bars do not fill " + std::to_string(bars));
    for (int bar = 0; bar < bars && fault.empty(); bar += length) {
        // Set anew for each repetition, so a "-" at its start does not prolong the note before it.
        // A rest moves `last` as well, so a "-" after "." only continues the silence.
        size_t last = notes.size();  // the notes from here on belong to the last step; "-" prolongs them
        for (const Span& span : spans) {
            float beat = span.beat + float(bar) * beatsInBar;
            if (span.text == "-") {
                for (size_t i = last; i < notes.size(); i++) notes[i].beats += span.beats;
                continue;
            }
            last = notes.size();
            if (span.text == ".") continue;
            // Each note of "1+5!" is read by itself, so only the 5 is loud, and a following "-"
            // prolongs both.
            for (std::string_view words = span.text; !words.empty();) {
                std::string_view word = words.substr(0, words.find('+'));
                words.remove_prefix(std::min(words.size(), word.size() + 1));
                Play(word, span, beat, from, notes);
            }
        }
    }
    return notes;
}
