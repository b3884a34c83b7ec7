// Reverberation in a room with stone walls.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

// Returns only the reflections, which fade within `seconds` after the sound.
Stereo Reverberate(const Stereo& sound, float seconds);
