// To look at what cannot be heard here: form, pitches and loudness of baked sounds.
#pragma once
#include <string>
#include <vector>

// All sounds whose path holds one of the words, or all. The answer is the program's exit code.
int DrawSheet(std::string baked, const std::string& picture, const std::vector<std::string>& words);
