#include "engine/sound/Recording.hpp"

#include <deque>

#include "engine/sound/SoundThread.hpp"

std::shared_ptr<Tape> Recording::TakeTape(bool loops) {
    std::shared_ptr<Tape> tape = loops ? nullptr : effect.lock();
    if (!tape) tape = std::make_shared<Tape>(path, loops);
    SoundThread::Decode(tape);
    if (loops) return tape;
    effect = tape;
    constexpr size_t most = 250;                    // effects in memory, usually 16 MB; more than a battle needs
    static std::deque<std::shared_ptr<Tape>> kept;  // those heard last are at the end
    std::erase(kept, tape);
    kept.push_back(tape);
    if (kept.size() > most) kept.pop_front();
    return tape;
}
