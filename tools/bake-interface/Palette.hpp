// The colours of one picture by the words of its text: "ff8800", "gold", or a part such as "metal" that each grade and set
// colours its own way. "gold-" is its shade, "gold+" its light; signs add up.
#pragma once
#include "tools/bake-interface/Theme.hpp"

class Palette {
public:
    Palette(const Theme& theme, const Colors& base) : theme(theme), layers{&base} {}
    void Add(const Colors& colors) { layers.push_back(&colors); }  // goes before what was added earlier
    Color Find(std::string_view word) const;

private:
    const Theme& theme;
    std::vector<const Colors*> layers;
};
