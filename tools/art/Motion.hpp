// From keys to a stance: curves, planted feet, and the sway of hair, scarves and tails.
#pragma once
#include "tools/art/Figure.hpp"

// How the figure holds itself at one moment.
struct Stance {
    std::vector<float> turns;  // of each part, seen from its parent
    Vector2 body;              // how far the body's middle is off its place
    float spin = 0, squash = 1, lift = 0;
    float turn = 0;                 // round the upright axis: between 90 and 270 degrees the figure is mirrored
    std::vector<Transform> places;  // of each part, seen from the ground below the unit
};

class Motion {
public:
    Motion(const Figure& figure, const Animation& animation);

    // One frame after another: swaying parts remember where they were.
    Stance Step();
    Stance At(float frame) const;         // any moment, without a step
    Vector2 TravelAt(float frame) const;  // how far the game has moved the unit since the animation began

private:
    struct Strand {
        Vector2 tip, speed;
        bool isStarted = false;
    };
    using Angles = std::vector<float>;  // of each part on screen, before the body spins

    Numbers ValueAt(const std::string& track, float frame, Numbers fallback = {}) const;
    float Flow(const std::vector<Key>& keys, int from, int axis, float share, const std::vector<float>& ground) const;
    float GroundOf(const std::vector<Key>& keys, int index) const;
    float AdvanceAt(float frame) const;  // the same for loops, which have a speed
    void Plant(const Leg& leg, const Transform& hips, float frame, std::map<std::string, float>& angles) const;
    void Reach(const Grip& grip, const Stance& stance, const Transform& shoulder, float share,
               std::map<std::string, float>& angles) const;
    float Swing(const Part& part, const Transform& base, float parentAngle, float frame, Strand& strand) const;
    Stance Solve(float frame);

    const Figure& figure;
    const Animation& animation;
    float stride, now = -1;
    std::vector<Strand> strands;
};
