// Every colour, size and letter of the interface, from content/Art/Interface/Theme.txt.
#pragma once
#include "engine/core/Type.hpp"
#include "tools/art/Paint.hpp"

using Colors = std::map<std::string, Color>;

struct TypeStyle {
    FIELD(std::string, font);
    FIELD(float, size);
    FIELD(float, outline);  // whole width of the stroke round the letters; 0 for plain text
};

struct Theme {
    using Sizes = std::map<std::string, float>;
    using Types = std::map<std::string, TypeStyle>;
    FIELD(Colors, colors);
    FIELD(Sizes, sizes);
    FIELD(Types, types);

    // A missing name ends the program: a piece without its colour would only look wrong.
    Color ColorOf(const std::string& name) const;
    float SizeOf(const std::string& name) const;
    const TypeStyle& StyleOf(const std::string& name) const;
};
