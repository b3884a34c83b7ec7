#include "engine/sound/OggDecoder.hpp"

#include <algorithm>
#include <cstring>

OggDecoder::OggDecoder(const std::string& bytes) : bytes(bytes) {
    ov_callbacks calls = {};
    calls.read_func = [](void* to, size_t size, size_t count, void* self) {
        OggDecoder& decoder = *static_cast<OggDecoder*>(self);
        size_t length = std::min(size * count, decoder.bytes.size() - decoder.at);
        std::memcpy(to, decoder.bytes.data() + decoder.at, length);
        decoder.at += length;
        return length / size;
    };
    calls.seek_func = [](void* self, ogg_int64_t offset, int from) {
        OggDecoder& decoder = *static_cast<OggDecoder*>(self);
        int64_t base = from == SEEK_SET ? 0 : int64_t(from == SEEK_CUR ? decoder.at : decoder.bytes.size());
        if (base + offset < 0 || base + offset > int64_t(decoder.bytes.size())) return -1;
        decoder.at = size_t(base + offset);
        return 0;
    };
    calls.tell_func = [](void* self) { return long(static_cast<OggDecoder*>(self)->at); };
    isOpen = ov_open_callbacks(this, &file, nullptr, 0, calls) == 0;
}
OggDecoder::~OggDecoder() {
    if (isOpen) ov_clear(&file);
}
bool OggDecoder::IsFit() const { return isOpen && Channels() <= 2 && ov_info(&file, -1)->rate == rate; }
int OggDecoder::Channels() const { return ov_info(&file, -1)->channels; }
size_t OggDecoder::Frames() const { return size_t(std::max<int64_t>(0, ov_pcm_total(&file, -1))); }
void OggDecoder::Rewind() { ov_pcm_seek(&file, 0); }

int OggDecoder::Read(int16_t* to, int frames) {
    int section = 0;
    long size = OV_HOLE;
    while (size == OV_HOLE) size = ov_read(&file, reinterpret_cast<char*>(to), frames * Channels() * 2, 0, 2, 1, &section);
    return size > 0 ? int(size) / (Channels() * 2) : 0;
}
