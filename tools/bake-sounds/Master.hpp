// The last step of every sound: one loudness for all, no peak beyond what a file can hold, no constant offset.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

float LoudnessOf(const Stereo& sound);  // of its loud part, as the ear weighs it, in decibels below the greatest
float PeakOf(const Stereo& sound);
void Master(Stereo& sound, float loudness, bool repeats);
void Clean(Stereo& sound);  // takes out what is too deep to be heard, and any offset
void Trim(Stereo& sound);  // cuts the silence behind its end and lets it fade out
