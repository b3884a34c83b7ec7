#include "engine/sound/Recording.hpp"

#include <algorithm>
#include <cstring>

#include "engine/core/Log.hpp"

Recording& Recording::Open() {
    if (channels > 0) return *this;
    channels = 1;
    OggDecoder opened(path);
    if (!opened.IsFit()) {
        Log::Error("{}: no Ogg Vorbis sound of {} Hz with one or two channels", path, OggDecoder::rate);
        return *this;  // the file is missing
    }
    channels = opened.Channels();
    frames = opened.Frames();
    if (frames > 0 && frames < size_t(OggDecoder::rate) * 8)  // uninitialised, since clearing would take milliseconds
        samples = std::make_unique_for_overwrite<int16_t[]>(frames * size_t(channels));
    return *this;
}

int Recording::Copy(size_t from, int16_t* to, int count) {
    size_t end = std::min(from + size_t(count), frames);
    while (known < end) {
        if (!decoder) decoder = std::make_unique<OggDecoder>(path);
        int16_t* next = samples.get() + known * size_t(channels);
        int read = decoder->Read(next, int(frames - known));
        if (read <= 0) std::fill(next, samples.get() + frames * size_t(channels), int16_t(0));  // damaged parts stay silent
        known = read > 0 ? known + size_t(read) : frames;
    }
    if (known == frames) decoder.reset();  // the decoder's tables need more memory than most effects
    if (from >= end) return 0;
    std::memcpy(to, samples.get() + from * size_t(channels), (end - from) * size_t(channels) * 2);
    return int(end - from);
}
