// Writes and reads Ogg Vorbis files.
#pragma once
#include <string>

#include "tools/bake-sounds/Signal.hpp"

bool WriteOgg(const std::string& file, const Stereo& sound, bool isStereo, float quality);
Stereo ReadOgg(const std::string& file);  // empty if the file is invalid
