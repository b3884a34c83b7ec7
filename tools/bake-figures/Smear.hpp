// The bright smear behind a blade during a hit. A few pictures serve all strikes: crescents of several lengths, and a cone for
// thrusts, each in three stages of fading. Every strike selects one and fits it to its path.
#pragma once
#include "tools/art/Motion.hpp"

// A picture fitted to the blade's path: rotated, scaled, and mirrored for counter-clockwise strikes.
struct SmearPlace {
    std::string picture;
    Vector2 position;  // relative to the ground below the unit
    float turn;
    Vector2 scale;
};

// The blade at one moment, relative to the ground over which the unit moves.
struct Blade {
    Vector2 root, tip;
};

namespace Smear {
constexpr float radius = 100;  // radius of the crescents as they are drawn
constexpr int stages = 3;
struct Picture {
    std::string name;
    Canvas canvas;
    Vector2 pivot;
};
std::vector<Picture> DrawAll(Color glow, float texels);
// `way` contains the strike from its start until now. Returns nothing if the blade has hardly moved, or if no
// picture fits its path.
std::optional<SmearPlace> PlaceOn(const std::vector<Blade>& way);
constexpr float flatness = .26f;  // a strike around the body looks like a flat ring: its height, as a fraction of its width
// For a strike around the body. `from` and `to` are the angles at which it starts and ends.
std::optional<SmearPlace> PlaceRound(Vector2 tip, float from, float to);
std::string Faded(const std::string& picture, int stage);  // a more faded version of the same picture
}
