/*
 * Splits a word into a name and its trailing signs, then looks the name up in the layers from last
 * added to first, so a layer's entry wins even over a name made of hex digits.
 */
#include "tools/bake-interface/Palette.hpp"

#include <algorithm>

Color Palette::Find(std::string_view word) const {
    std::string name(word.substr(0, word.find_last_not_of("+-") + 1));
    std::string_view signs = word.substr(name.size());
    std::optional<Color> color;
    for (size_t i = layers.size(); i-- > 0 && !color;)
        if (auto found = layers[i]->find(name); found != layers[i]->end()) color = found->second;
    bool isNumber = name.size() >= 6 && std::all_of(name.begin(), name.end(), [](unsigned char c) { return std::isxdigit(c); });
    if (!color) color = isNumber ? Hex(name) : theme.ColorOf(name);
    // The signs work from left to right, each on the result of the one before.
    for (char sign : signs) color = sign == '-' ? Mix(*color, ShadeOf(*color), .55f) : LightOf(*color);
    return *color;
}
