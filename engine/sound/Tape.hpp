// The samples of a sound, decoded ahead of the voices that play them: one thread decodes, while another mixes what is ready. An
// effect stays on its tape as a whole, for all its voices. Music is long, so each of its voices has a tape that goes round and
// holds the next seconds.
#pragma once
#include <atomic>
#include <memory>

#include "engine/sound/OggDecoder.hpp"

class Tape {
public:
    // The length of the sound and the room on the tape are counted in frames; a frame is one sample for each channel.
    Tape(const std::string& path, int channels, size_t length, size_t room);
    size_t Bytes() const { return room * size_t(channels) * sizeof(int16_t); }
    bool IsWhole() const { return room == length; }  // whether the tape holds the whole sound

    bool Decode();  // decodes the next piece; false if there is no room before more is heard
    bool IsComplete() const { return decoded == endless; }
    int Read(size_t from, int16_t* to, int count);  // copies up to `count` frames; 0 if the next one is not decoded yet

    const int channels;
    const size_t length, room;

private:
    static constexpr size_t endless = SIZE_MAX;
    const std::string path;
    std::unique_ptr<OggDecoder> decoder;  // only while there is more to decode
    std::unique_ptr<int16_t[]> samples;
    // Frames since the beginning. Sounds start again at their end, and the frames are counted on.
    std::atomic<size_t> decoded = 0, heard = 0;
};
