// Decodes an Ogg Vorbis file in steps.
#pragma once
#include <vorbis/vorbisfile.h>

#include <cstdint>
#include <string>

class OggDecoder {
public:
    static constexpr int rate = 44100;
    explicit OggDecoder(const std::string& path);
    ~OggDecoder();
    OggDecoder(const OggDecoder&) = delete;
    bool IsFit() const;  // whether it has one or two channels at our sample rate
    int Channels() const;
    size_t Frames() const;              // length of the file; a frame is one sample for each channel
    int Read(int16_t* to, int frames);  // returns 0 at the end of the file
    void Rewind();

private:
    mutable OggVorbis_File file = {};
    bool isOpen = false;
};
