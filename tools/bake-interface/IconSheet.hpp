// Draws a contact sheet of icons: large, medium and small, on dark and on light ground.
#pragma once
#include "tools/bake-interface/IconBook.hpp"

// `words` selects files or icons that contain one of them in their name; none selects all.
Canvas DrawIconSheet(const IconBook& book, const std::vector<std::string>& files, const Palette& palette,
                     const std::vector<std::string>& words);
