#include "engine/sound/Recording.hpp"

#include <deque>

#include "engine/core/Log.hpp"

void Recording::Open() {
    std::call_once(isOpen, [this] {
        OggDecoder opened(path);
        if (!opened.IsFit()) return;
        channels = opened.Channels();
        length = opened.Frames();
    });
}

double Recording::Seconds() {
    Open();
    if (channels == 0 && !std::exchange(isReported, true))
        Log::Error("{}: no Ogg Vorbis sound of {} Hz with one or two channels", path, OggDecoder::rate);
    return double(length) / OggDecoder::rate;
}

std::shared_ptr<Tape> Recording::TakeTape() {
    constexpr size_t longestEffect = 8 * OggDecoder::rate, ahead = 3 * OggDecoder::rate;
    if (length > longestEffect) return std::make_shared<Tape>(path, channels, length, ahead);
    constexpr size_t most = 16 << 20;               // bytes of all effects in memory; more than a usual battle needs
    static std::deque<std::shared_ptr<Tape>> kept;  // those heard last are at the end
    std::shared_ptr<Tape> found = tape.lock();
    if (!found) tape = found = std::make_shared<Tape>(path, channels, length, length);
    std::erase(kept, found);
    kept.push_back(found);
    size_t used = 0;
    for (const auto& each : kept) used += each->Bytes();
    for (; used > most; kept.pop_front()) used -= kept.front()->Bytes();
    return found;
}
