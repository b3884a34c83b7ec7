// A sound file. A thread opens it soon after SoundClip::Find, since the disk may be slow. Effects are decoded in steps while
// they are first heard, and then stay in memory until others need the room. Music is long, so each voice decodes it again.
#pragma once
#include <cstdint>
#include <memory>
#include <mutex>
#include <string>

#include "engine/sound/OggDecoder.hpp"

class Recording {
public:
    explicit Recording(std::string path) : path(std::move(path)) {}
    void OpenSoon();  // reads the file's header on another thread; the recording must never be freed
    double Seconds() { return double(Open().frames) / OggDecoder::rate; }

    // The mixer's thread calls these functions. They are only valid after Seconds has opened the file.
    int Channels() const { return channels; }
    bool IsKept() const { return frames < size_t(OggDecoder::rate) * 8; }
    int Copy(size_t from, int16_t* to, int count);  // only for recordings that are kept in memory
    const std::string& Path() const { return path; }

private:
    Recording& Open();
    void ReadHead();
    size_t Bytes() const { return frames * size_t(channels) * sizeof(int16_t); }
    void TakeRoom();
    std::string path;
    std::once_flag isHeadRead;
    std::unique_ptr<OggDecoder> decoder;  // only until an effect is decoded completely
    std::unique_ptr<int16_t[]> samples;
    size_t frames = 0, known = 0;  // length, and how much of it is decoded; a frame is one sample for each channel
    long lastUse = 0;              // number of the last call of Copy, counted over all recordings
    int channels = 0;              // 0 if the file is not opened yet, or unusable
    bool isOpen = false;
};
