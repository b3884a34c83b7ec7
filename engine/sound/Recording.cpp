#include "engine/sound/Recording.hpp"

#include <algorithm>
#include <cstring>
#include <deque>
#include <thread>
#include <vector>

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
    return *this;
}

// Allocates the samples. If all effects together need too much memory, those heard longest ago are freed.
void Recording::TakeRoom() {
    constexpr size_t room = 16 << 20;                    // more than a usual battle needs
    static auto& kept = *new std::vector<Recording*>();  // never freed, since the sound card still plays while the program ends
    static size_t used = 0;
    samples = std::make_unique_for_overwrite<int16_t[]>(frames * size_t(channels));  // clearing them would take milliseconds
    kept.push_back(this);
    for (used += Bytes(); used > room;) {
        auto oldest = std::ranges::min_element(kept, {}, &Recording::lastUse);
        Recording& freed = **oldest;
        freed.samples.reset();
        freed.decoder.reset();
        freed.known = 0;
        used -= freed.Bytes();
        kept.erase(oldest);
    }
}

int Recording::Copy(size_t from, int16_t* to, int count) {
    static long uses = 0;
    lastUse = ++uses;
    if (!samples) TakeRoom();
    size_t end = std::min(from + size_t(count), frames);
    while (known < end) {
        if (!decoder) decoder = std::make_unique<OggDecoder>(path);
        int16_t* next = samples.get() + known * size_t(channels);
        int read = decoder->Read(next, int(frames - known));
        if (read <= 0) std::fill(next, samples.get() + frames * size_t(channels), int16_t(0));  // damaged parts stay silent
        known = read > 0 ? known + size_t(read) : frames;
    }
    if (known == frames) decoder.reset();  // frees the decoder, whose tables need more memory than most effects
    if (from >= end) return 0;
    std::memcpy(to, samples.get() + from * size_t(channels), (end - from) * size_t(channels) * 2);
    return int(end - from);
}
