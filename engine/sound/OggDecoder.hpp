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
    // Length of the file; a frame is one sample for each channel. 0 if the file is unusable: it needs one or two channels at our
    // sample rate.
    size_t Frames() const;
    int Channels() const;
    int Read(int16_t* to, int frames);  // returns 0 at the end of the file
    void Rewind();

private:
    mutable OggVorbis_File file = {};
    bool isOpen = false;
};
