#include "engine/sound/Recording.hpp"

#include <algorithm>
#include <cstring>
#include <deque>
#include <thread>

#include "engine/core/Log.hpp"

namespace {
// Never freed, since the thread may still run while the program ends.
struct Unopened {
    std::mutex lock;
    std::deque<Recording*> recordings;
    bool isRunning = false;
};
Unopened& unopened = *new Unopened;
}  // namespace

void Recording::OpenSoon() {
    std::lock_guard guard(unopened.lock);
    unopened.recordings.push_back(this);
    if (std::exchange(unopened.isRunning, true)) return;
    std::thread([] {
        std::unique_lock guard(unopened.lock);
        while (!unopened.recordings.empty()) {
            Recording& next = *unopened.recordings.front();
            unopened.recordings.pop_front();
            guard.unlock();
            std::call_once(next.isHeadRead, &Recording::ReadHead, &next);
            guard.lock();
        }
        unopened.isRunning = false;
    }).detach();
}

void Recording::ReadHead() {
    OggDecoder opened(path);
    if (!opened.IsFit()) return;
    channels = opened.Channels();
    frames = opened.Frames();
}

Recording& Recording::Open() {
    if (std::exchange(isOpen, true)) return *this;
    std::call_once(isHeadRead, &Recording::ReadHead, this);
    if (channels == 0) Log::Error("{}: no Ogg Vorbis sound of {} Hz with one or two channels", path, OggDecoder::rate);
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
