// Calculates poses from keys: curves, planted feet, and the swaying of hair, scarves and tails.
#pragma once
#include "tools/art/Figure.hpp"

// The pose of a figure at one moment.
struct Stance {
    std::vector<float> turns;              // rotation of each part relative to its parent
    Vector2 body;                          // offset of the body's middle
    float spin = 0, squash = 1, lift = 0;  // rotation on the screen; factor for the height; offset, up is negative
    float turn = 0;                        // around the vertical axis; between 90 and 270 degrees the figure is mirrored
    std::vector<Transform> places;         // transform of each part relative to the ground below the unit
};

class Motion {
public:
    Motion(const Figure& figure, const Animation& animation);

    // Returns the pose of the next frame. Frames must be taken in order, since swaying parts depend on the frame before.
    Stance Step();
    Stance At(float frame) const;         // the pose at this frame; does not change the simulation
    Vector2 TravelAt(float frame) const;  // how far the game has moved the unit since the start

private:
    struct Strand {
        Vector2 tip, speed;
        bool isStarted = false;
    };
    using Angles = std::vector<float>;  // angle of each part on the screen, before the body spins

    Numbers ValueAt(const std::string& track, float frame, Numbers fallback = {}) const;
    float Flow(const std::vector<Key>& keys, int from, int axis, float share, const std::vector<float>& ground) const;
    float GroundOf(const std::vector<Key>& keys, int index) const;
    float AdvanceAt(float frame) const;  // how far the unit has advanced over the ground; in loops, by `speed`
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
