/*
 * Reads 16-bit samples through vorbisfile, with the channels interleaved. Check that Frames is
 * above 0 before the other calls, which need an open file.
 */
#include "engine/sound/OggDecoder.hpp"

#include <algorithm>

OggDecoder::OggDecoder(const std::string& path) : isOpen(ov_fopen(path.c_str(), &file) == 0) {}
OggDecoder::~OggDecoder() {
    if (isOpen) ov_clear(&file);
}
int OggDecoder::Channels() const { return ov_info(&file, -1)->channels; }
size_t OggDecoder::Frames() const {
    bool isFit = isOpen && Channels() <= 2 && ov_info(&file, -1)->rate == rate;
    return isFit ? size_t(std::max<int64_t>(0, ov_pcm_total(&file, -1))) : 0;
}
void OggDecoder::Rewind() { ov_pcm_seek(&file, 0); }

int OggDecoder::Read(int16_t* to, int frames) {
    int section = 0;
    long size = OV_HOLE;
    while (size == OV_HOLE) size = ov_read(&file, reinterpret_cast<char*>(to), frames * Channels() * 2, 0, 2, 1, &section);
    // Bytes become frames: 4096 bytes in stereo are 1024. Errors are negative and count as the
    // end.
    return size > 0 ? int(size) / (Channels() * 2) : 0;
}
