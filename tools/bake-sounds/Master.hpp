// The last step of every sound: one loudness for all, no peak beyond what a file can hold, no constant offset.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

float LoudnessOf(const Stereo& sound);  // of its loud part, as the ear weighs it, in decibels below the greatest
float PeakOf(const Stereo& sound);
// `level`: decibels above the loudness that all have; what repeats is softer. No peak goes beyond the ceiling: the usual one
// leaves two decibels for what the coding adds.
void Master(Stereo& sound, float level, bool repeats, float ceiling = .79f);
void Clean(Stereo& sound);             // takes out what is too deep to be heard, and any offset
void Trim(Stereo& sound, float fade);  // cuts off silence; the last seconds die away
