/*
 * Decode and Read exchange samples through one buffer and two counters. Decode writes samples
 * before it advances `decoded`, so Read copies only finished ones; Read advances `heard` after
 * copying, which lets Decode reuse their place in a loop. Both count on past the buffer's end, and
 * only `place` wraps.
 */
#include "engine/sound/Tape.hpp"

#include <algorithm>

bool Tape::Decode() {
    if (IsComplete()) return false;
    if (!decoder) {
        decoder = std::make_unique<OggDecoder>(path);
        size_t frames = decoder->Frames();
        if (frames > 0) {
            channels = size_t(decoder->Channels());
            room = loops ? 3 * OggDecoder::rate : frames;
            samples = std::make_unique_for_overwrite<int16_t[]>(room * channels);  // clearing them would take milliseconds
        }
        if (frames == 0 || !loops) length = frames;
        return true;
    }
    size_t next = decoded, place = next % room, left = decoder->Frames() - next % decoder->Frames();
    // With a room of 100, `heard` at 180 and `next` at 250, 30 frames are free, though 50 would
    // fit before the buffer's end.
    int count = int(std::min({heard + room - next, room - place, left}));
    if (count == 0) return false;
    int16_t* to = samples.get() + place * channels;
    int read = decoder->Read(to, count);
    if (read == 0) std::fill_n(to, size_t(read = count) * channels, int16_t(0));  // damaged parts stay silent
    if (size_t(read) == left) decoder->Rewind();
    decoded = next + size_t(read);
    if (IsComplete()) decoder.reset();  // its tables need more memory than most effects
    return true;
}

int Tape::Read(size_t from, int16_t* to, int count) {
    size_t ready = decoded - from;
    // Also keeps the modulo below from dividing by a `room` of 0 before the file is open.
    if (ready == 0) return 0;
    size_t place = from % room, read = std::min({size_t(count), ready, room - place});
    const int16_t* frame = samples.get() + place * channels;
    for (size_t i = 0; i < read; i++, frame += channels) {
        *to++ = frame[0];
        *to++ = frame[channels - 1];
    }
    heard = from + read;
    return int(read);
}
