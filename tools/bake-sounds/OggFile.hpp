// Writes and reads Ogg Vorbis files.
#pragma once
#include <string>

#include "tools/bake-sounds/Signal.hpp"

// `quality` is from -.1 (smallest file) to 1 (best sound).
bool WriteOgg(const std::string& file, const Stereo& sound, bool isStereo, float quality);
Stereo ReadOgg(const std::string& file);  // empty if the file is invalid
