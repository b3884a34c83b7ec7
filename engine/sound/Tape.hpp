// The samples of a sound: one thread reads and decodes its file, while another mixes what is ready. An effect stays on its tape
// as a whole, for all its voices. Loops are long, so each of their voices has a tape that goes round and holds the next seconds.
#pragma once
#include <atomic>
#include <memory>

#include "engine/sound/OggDecoder.hpp"

class Tape {
public:
    Tape(std::string path, bool loops) : path(std::move(path)), loops(loops) {}
    const std::string path;
    const bool loops;

    // Both are for the thread that decodes. Decode opens the file, or decodes its next piece; false if the tape is full.
    bool Decode();
    bool IsComplete() const { return decoded == length; }

    size_t Length() const { return length; }  // in frames; endless for loops, and until the file is open; 0 if it is unusable
    int Read(size_t from, int16_t* to, int count);  // copies up to `count` pairs of samples; 0 if the next is not decoded yet

private:
    std::unique_ptr<OggDecoder> decoder;  // only while there is more to decode
    std::unique_ptr<int16_t[]> samples;
    size_t room = 0, channels = 0;
    // Frames since the beginning. Loops start again at their end, and the frames are counted on.
    std::atomic<size_t> length = SIZE_MAX, decoded = 0, heard = 0;
};
