// A sound file.
#pragma once
#include <memory>
#include <string>

#include "engine/sound/Tape.hpp"

class Recording {
public:
    explicit Recording(std::string path) : path(std::move(path)) {}
    // The tape for a new voice, which SoundThread fills. Effects that were heard lately are still on theirs.
    std::shared_ptr<Tape> TakeTape(bool loops);

private:
    const std::string path;
    std::weak_ptr<Tape> effect;
};
