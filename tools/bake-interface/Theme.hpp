// The colours, sizes and text styles of the interface, from content/Art/Interface/Theme.txt.
#pragma once
#include "engine/core/Type.hpp"
#include "tools/art/Paint.hpp"

using Colors = std::map<std::string, Color>;

struct TypeStyle {
    FIELD(std::string, font);
    FIELD(float, size);
    FIELD(float, outline);  // width of the letters' outline, of which half lies outside the letter; 0: none
};

struct Theme {
    using Sizes = std::map<std::string, float>;
    using Types = std::map<std::string, TypeStyle>;
    FIELD(Colors, colors);
    FIELD(Sizes, sizes);
    FIELD(Types, types);

    // An unknown name ends the program, since a wrong colour would be easy to overlook.
    Color ColorOf(const std::string& name) const;
    float SizeOf(const std::string& name) const;
    const TypeStyle& StyleOf(const std::string& name) const;
};
