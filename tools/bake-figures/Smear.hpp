// The bright smear behind a blade while it hits. Few pictures serve all swings: crescents of several spans and a spear of
// air for thrusts, each fresh, thin and nearly gone. Every swing chooses among them and lays them on its way.
#pragma once
#include "tools/art/Motion.hpp"

// A picture laid on the blade's way: turned, scaled, and mirrored for strokes against the clock.
struct SmearPlace {
    std::string picture;
    Vector2 position;  // seen from the ground below the unit
    float turn;
    Vector2 scale;
};

// The blade at one moment, where it stands on the ground that the unit leaves behind.
struct Blade {
    Vector2 root, tip;
};

namespace Smear {
constexpr float radius = 100;  // of the crescents as drawn
constexpr int stages = 3;
struct Picture {
    std::string name;
    Canvas canvas;
    Vector2 pivot;
};
std::vector<Picture> DrawAll(Color glow, float texels);
// `way` leads from the stroke's begin to now. None when the blade has hardly moved.
std::optional<SmearPlace> PlaceOn(const std::vector<Blade>& way);
// A stroke round the body, seen as a flat ring: `turn` has gone from one angle to the other.
constexpr float flatness = .26f;
std::optional<SmearPlace> PlaceRound(Vector2 tip, float from, float to);
std::string Faded(const std::string& picture, int stage);  // the same picture, thinner
}
