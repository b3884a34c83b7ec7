// A sound file. SoundThread opens it soon after SoundClip::Find, since the disk may be slow.
#pragma once
#include <mutex>
#include <string>

#include "engine/sound/Tape.hpp"

class Recording {
public:
    explicit Recording(std::string path) : path(std::move(path)) {}
    void Open();       // reads the file's header, unless another thread has done so
    double Seconds();  // 0 if the file is unusable
    // The tape for a new voice; only valid after Seconds has opened the file. Effects that were heard lately are still on theirs.
    std::shared_ptr<Tape> TakeTape();

private:
    const std::string path;
    std::once_flag isOpen;
    size_t length = 0;
    int channels = 0;
    bool isReported = false;
    std::weak_ptr<Tape> tape;  // an effect's
};
