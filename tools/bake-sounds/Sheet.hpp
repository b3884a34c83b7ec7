// Contact sheets of baked sounds, which show waveform, pitches and loudness.
#pragma once
#include <string>
#include <vector>

// Draws all sounds whose path contains one of the words, or all sounds. Returns the program's exit code.
int DrawSheet(std::string baked, const std::string& picture, const std::vector<std::string>& words);
