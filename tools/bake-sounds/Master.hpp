// Mastering, the last step for every sound: adjusts the loudness, limits peaks, and removes any constant offset.
#pragma once
#include "tools/bake-sounds/Signal.hpp"

float LoudnessOf(const Stereo& sound);  // perceived loudness of the loud parts, in decibels relative to full scale
float PeakOf(const Stereo& sound);
// `level` is in decibels relative to the common loudness; looping sounds are quieter. No peak rises more than `crest` decibels
// above the sound's loudness, so that no single click stands out.
void Master(Stereo& sound, float level, bool repeats, float crest = 16);
void Clean(Stereo& sound);             // removes inaudibly low frequencies and any offset
void Trim(Stereo& sound, float fade);  // removes silence at the end; then fades out the last `fade` seconds
