// Finds the colour for a word in a drawing's text: "ff8800", "gold", or a role such as "metal", whose colour depends on the
// grade or set. "gold-" is darker, "gold+" lighter; several signs add up.
#pragma once
#include "tools/bake-interface/Theme.hpp"

class Palette {
public:
    Palette(const Theme& theme, const Colors& base) : theme(theme), layers{&base} {}
    void Add(const Colors& colors) { layers.push_back(&colors); }  // takes precedence over earlier ones
    Color Find(std::string_view word) const;

private:
    const Theme& theme;
    std::vector<const Colors*> layers;
};
