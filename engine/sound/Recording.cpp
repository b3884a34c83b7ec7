#include "engine/sound/Recording.hpp"

#include <algorithm>
#include <cstring>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"

Recording& Recording::Open() {
    if (channels > 0) return *this;
    channels = 1;
    bytes = ReadFile(path).value_or("");
    OggDecoder opened(bytes);
    if (!opened.IsFit()) {
        Log::Error("{}: no Ogg Vorbis sound of {} Hz with one or two channels", path, OggDecoder::rate);
        return *this;  // an empty one
    }
    channels = opened.Channels();
    frames = opened.Frames();
    if (frames < size_t(OggDecoder::rate) * 8) samples.resize(frames * size_t(channels));
    return *this;
}

int Recording::Copy(size_t from, int16_t* to, int count) {
    size_t end = std::min(from + size_t(count), frames);
    while (known < end) {
        if (!decoder) decoder = std::make_unique<OggDecoder>(bytes);
        int read = decoder->Read(samples.data() + known * size_t(channels), int(frames - known));
        known = read > 0 ? known + size_t(read) : frames;  // what is broken stays silent
    }
    if (decoder && known == frames) {  // its tables are larger than most effects
        decoder.reset();
        std::string().swap(bytes);
    }
    if (from >= end) return 0;
    std::memcpy(to, samples.data() + from * size_t(channels), (end - from) * size_t(channels) * 2);
    return int(end - from);
}
