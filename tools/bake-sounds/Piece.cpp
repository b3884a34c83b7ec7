/*
 * Turns the text of a piece into a list of timed notes and plays them into one stereo sound. Read
 * goes through the sections in order, and each adds its events after those before it, with
 * `length` as the running time. Play then only mixes these events, adds the hall and masters the
 * result. Events point into the instruments given to Read, so these must outlive the piece.
 */
#include "tools/bake-sounds/Piece.hpp"

#include "tools/bake-sounds/Hall.hpp"
#include "tools/bake-sounds/Master.hpp"
#include "tools/bake-sounds/Score.hpp"

constexpr float late = .006f;  // how late after the beat a player may start, in seconds

void Piece::Read(const Document& document, const Node& object, const Instruments& instruments) {
    ReadKeys(document, object, *this);
    // Order matters: a section copies the Band settings when a part first appears in it, so a Band
    // that stands below a section has no effect on it.
    for (const Node* line = object.lines; line; line = line->next) {
        if (line->key != "Band") ReadSection(document, *line, instruments);
        else
            for (const Node* player = line->lines; player; player = player->next)
                ReadKeys(document, *player, band[std::string(player->key)]);
    }
    if (!entry.empty() && !sections.contains(entry)) Place{document}.Fault(object, "there is no section " + entry);
    if (!entry.empty() && !loop) Place{document}.Fault(object, "only a loop has a second entry");
}

void Piece::ReadSection(const Document& document, const Node& object, const Instruments& instruments) {
    Place all{document}, place = all.Below(object.key);
    // `length` does not include this section yet, so it is the moment at which the section begins.
    if (object.key == entry) entrySeconds = length;
    Section section;
    // Copies chords, force and all parts of the earlier section; the keys read afterwards replace
    // single values. Since only sections already read are found, they cannot refer to each other
    // in a circle.
    if (const Node* like = object.Find("like")) {
        auto earlier = sections.find(like->text);
        if (earlier == sections.end()) return place.Fault(*like, "there is no such section before this one");
        section = earlier->second;
    }
    ReadKeys(document, object, section);
    Score score(section.chords);
    if (!score.fault.empty()) return place.Fault(object, score.fault);
    for (const Node* line = object.lines; line; line = line->next) {
        // A part taken over by `like` is not new and keeps its settings. Band applies to new parts
        // only.
        auto [part, isNew] = section.parts.try_emplace(std::string(line->key));
        if (isNew && band.contains(line->key)) part->second = band.find(line->key)->second;
        ReadKeys(document, *line, part->second);
    }
    for (const auto& [name, part] : section.parts) {
        if (part.notes.empty()) continue;
        auto instrument = instruments.find(part.with.empty() ? name : part.with);
        if (instrument == instruments.end()) return place.Fault(object, "there is no instrument for " + name);
        std::optional<int> from = ParseNote(part.from);
        if (!from) return place.Fault(object, name + ": " + part.from + " is no note");
        for (const ScoreNote& note : score.Read(part.notes, *from)) {
            float force = part.force * note.force * section.force.At(note.beat);
            // At a tempo of 100, a note of 2 beats lasts 2 * 60 / 100 = 1.2 seconds. The random
            // delay below moves its start but not its duration.
            Note played{HertzOf(float(note.pitch)), note.beats * 60 / tempo, force};
            events.push_back({length + note.beat * 60 / tempo + late * Random::Unit(), part.pan, part.gain, part.room, played,
                              &instrument->second});
        }
        // Checked after the loop because Score keeps its error in `fault` and still returns notes.
        if (!score.fault.empty()) return place.Fault(object, name + ": " + score.fault);
    }
    // 8 bars at a tempo of 100 take 8 * 4 * 60 / 100 = 19.2 seconds.
    length += float(score.bars) * Score::beatsInBar * 60 / tempo;
    sections[std::string(object.key)] = std::move(section);
}

Stereo Piece::Play() const {
    Stereo sound(SamplesIn(length)), sent;
    for (const Event& event : events) {
        Note note = event.note;
        note.force *= 1 + .06f * Noise();
        Stereo played = event.instrument->Play(note);
        // The squares of both factors always add up to the same sum, so moving a player aside
        // keeps the power: both are 1 in the middle, and 0 and 1.41 at the far right.
        float left = event.gain * std::sqrt(1 - event.pan), right = event.gain * std::sqrt(1 + event.pan);
        sound.Add(played, SamplesIn(event.seconds), left, right);
        // A second mix, weighted by `room`, lets one pass of reverberation serve all players.
        sent.Add(played, SamplesIn(event.seconds), left * event.room, right * event.room);
    }
    sound.Add(Reverberate(sent, hall));
    Clean(sound);
    // Cut before Trim, so that the fade-out ends at the limit instead of being cut off.
    if (end > 0) sound.Resize(std::min(sound.Size(), SamplesIn(end)));
    if (loop) sound.Fold(SamplesIn(length));
    else Trim(sound, fade);
    Master(sound, 0, loop);
    return sound;
}
