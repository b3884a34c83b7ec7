// Reverberation in a room with stone walls.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

// Returns only the reflections. They are longer than the sound by `seconds`, in which they fade.
Stereo Reverberate(const Stereo& sound, float seconds);
