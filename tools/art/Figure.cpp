/*
 * Answers questions about a figure's parts, points and colours by name, climbing from a part
 * through its parents until Find returns -1 where a chain has to be followed.
 */
#include "tools/art/Figure.hpp"

int Figure::Find(const std::string& part) const {
    for (size_t i = 0; i < parts.size(); i++)
        if (parts[i].name == part) return int(i);
    return -1;
}

bool Figure::HangsOn(const std::string& part, const std::string& above) const {
    int i = Find(part);
    while (i >= 0 && parts[i].name != above) i = Find(parts[i].parent);
    return i >= 0;
}

float Figure::LegLength() const { return legs.empty() ? 1 : At(legs[0].lower).joint.Length() + At(legs[0].foot).joint.Length(); }

Vector2 Figure::Rest(const std::string& part) const {
    Vector2 rest;
    for (int i = Find(part); i >= 0; i = Find(parts[i].parent)) rest += parts[i].joint;
    return rest;
}

float Figure::Height() const {
    // y points down, so the minus makes the height of a point above the ground positive.
    for (const Point& point : points)
        if (point.name == "head") return -(Rest(point.part) + point.at).y;
    return 200;
}

Color Figure::ColorOf(const std::string& name) const {
    // Without a suffix `end` is npos: substr takes the whole name and the loop does not run. Signs
    // add up, so "cloth--" is shaded twice. An unknown colour makes at() throw.
    size_t end = name.find_first_of("+-");
    Color color = colors.at(name.substr(0, end));
    for (size_t i = end; i < name.size(); i++)
        color = name[i] == '-' ? Mix(color, ShadeOf(color), .6f) : Mix(color, LightOf(color), .5f);
    return color;
}

Material Figure::MaterialOf(const std::string& color) const {
    auto found = materials.find(color.substr(0, color.find_first_of("+-")));
    return found == materials.end() ? Material::Plain : found->second;
}
