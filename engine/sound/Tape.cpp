#include "engine/sound/Tape.hpp"

#include <algorithm>
#include <cstring>

Tape::Tape(const std::string& path, int channels, size_t length, size_t room)
    : channels(channels),
      length(length),
      room(room),
      path(path),
      samples(std::make_unique_for_overwrite<int16_t[]>(room * size_t(channels))) {}  // clearing them would take milliseconds

bool Tape::Decode() {
    if (IsComplete()) return false;
    size_t next = decoded, place = next % room;
    int count = int(std::min({heard + room - next, room - place, length - next % length}));
    if (count == 0) return false;
    if (!decoder) decoder = std::make_unique<OggDecoder>(path);
    int16_t* to = samples.get() + place * size_t(channels);
    int read = decoder->Read(to, count);
    if (read == 0) std::fill_n(to, (read = count) * channels, int16_t(0));  // damaged parts stay silent
    next += size_t(read);
    if (next == length && IsWhole()) {
        decoder.reset();  // its tables need more memory than most effects
        next = endless;
    } else if (next % length == 0) decoder->Rewind();
    decoded = next;
    return true;
}

int Tape::Read(size_t from, int16_t* to, int count) {
    size_t place = from % room, read = std::min({size_t(count), decoded - from, room - place});
    std::memcpy(to, samples.get() + place * size_t(channels), read * size_t(channels) * sizeof *to);
    heard = from + read;
    return int(read);
}
