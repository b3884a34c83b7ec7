// The icons as the eye of a player meets them: large, middle and small, on dark and on light ground.
#pragma once
#include "tools/bake-interface/IconBook.hpp"

// `words` choose files or icons by a part of their name; none chooses all.
Canvas DrawIconSheet(const IconBook& book, const std::vector<std::string>& files, const Palette& palette,
                     const std::vector<std::string>& words);
