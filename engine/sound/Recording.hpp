// One sound file, opened when it is first played. Effects are decoded once, piece by piece while they are first heard, and
// kept: no tick waits for it. Music is long and decoded anew by each voice that plays it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "engine/sound/OggDecoder.hpp"

class Recording {
public:
    explicit Recording(std::string path) : path(std::move(path)) {}
    double Seconds() { return double(Open().frames) / OggDecoder::rate; }

    // For the mixer's thread, once Seconds has opened it.
    int Channels() const { return channels; }
    bool IsKept() const { return bool(samples); }
    int Copy(size_t from, int16_t* to, int count);  // of one that is kept
    const std::string& Path() const { return path; }

private:
    Recording& Open();
    std::string path;
    std::unique_ptr<OggDecoder> decoder;  // only while an effect is partly decoded
    std::unique_ptr<int16_t[]> samples;
    size_t frames = 0, known = 0;
    int channels = 0;  // 0 before it is opened
};
