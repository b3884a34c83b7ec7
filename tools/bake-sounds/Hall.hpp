// A room with stone walls: what is played in it goes on for a while.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

// Only what the walls send back, longer than the sound by the seconds that it takes to fade.
Stereo Reverberate(const Stereo& sound, float seconds);
