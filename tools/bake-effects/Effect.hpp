// An effect as described by its text: a name, its frames, and the shapes in them, from back to front.
#pragma once
#include "tools/art/Paint.hpp"
#include "tools/bake-effects/LifeCurve.hpp"

ENUM(ShapeKind, Arc, Cut, Burst, Ring, Cloud, Flame, Bolt, Beam, Spikes, Blades, Roots, Sigil, Glow, Bubble,
     Block,  // single shapes
     Sparks, Shards, Stars, Arrows, Crosses, Coins, Gems, Cards, Drops, Leaves, Chevrons, Skulls, Shields, Marks,
     Swords)  // groups of small shapes

// Lengths are in metres, y points up, angles are in degrees counter-clockwise from the right. Curves cover the shape's
// lifetime.
struct Shape {
    ShapeKind kind = ShapeKind::Glow;
    FIELD(std::vector<Color>, colors, {Hex("ffffff")});  // from the inside to the edge; if `lit`, from light to shadow
    FIELD(bool, soft);  // smooth colours and a fading edge; otherwise flat colours with a sharp edge
    FIELD(bool, lit);   // for clouds: colours follow the light instead of the depth
    FIELD(LifeCurve, alpha, 1);
    FIELD(Vector2, life, 0, 1);    // start and end, as fractions of the effect's duration
    FIELD(Vector2, at);            // position of the shape's middle
    FIELD(Vector2, move);          // movement until the end
    FIELD(LifeCurve, size, 1);     // radius, length or height
    FIELD(LifeCurve, width, .2f);  // thickness: in metres for lines, as a fraction of the radius for arcs
    FIELD(float, fade);            // for a beam: the fraction of its length in which it fades out
    FIELD(LifeCurve, turn, 0);
    FIELD(Vector2, squash, 1, 1);    // scale; a ring on the ground is [1 .3]
    FIELD(LifeCurve, erode, 0);      // fraction that noise has removed, from 0 to 1
    FIELD(float, grain, 3);          // density of that noise, in spots per metre
    FIELD(float, waver);             // for clouds of fire: how far rising air bends them, in metres
    FIELD(LifeCurve, head, 60);      // for an arc: angle of its end
    FIELD(LifeCurve, tail, -60);     // for an arc: angle of its start
    FIELD(int, count, 8);            // number of small shapes, spikes, blades or bolts
    FIELD(Vector2, spread, 0, 360);  // range of directions in which small shapes fly
    FIELD(LifeCurve, reach, 1);      // distance that small shapes have flown
    FIELD(float, start);             // distance from the middle at which small shapes start
    FIELD(float, fall);              // metres that small shapes have fallen at the end
    FIELD(float, vary, .4f);         // random variation of sizes and distances, as a fraction
    FIELD(float, spin);              // rotation of small shapes during their lifetime, in degrees
    FIELD(float, orbit);             // movement of small shapes around the middle during their lifetime, in degrees
    FIELD(Vector2, area);            // size of the area in which small shapes start
    FIELD(float, stagger);           // 1: small shapes start one after the other; in a looping effect, continuously
    FIELD(int, seed);
};

// Copies another group of effects in other colours: "Repaint group=Zedivi color=ff7414 suffix=_1" creates ZediviDash_1 and so
// on.
struct Repaint {
    FIELD(std::string, group);
    FIELD(std::string, suffix);
    FIELD(Color, color);
};

struct Effect {
    std::string name, file;  // file: the text file that contains it
    FIELD(int, frames, 6);
    FIELD(float, rate, 20);  // frames per second
    FIELD(bool, loop);
    FIELD(bool, light);               // drawn with additive blending
    FIELD(bool, fills);               // touches the picture's edge on purpose: overlays, and parts that the game stretches
    FIELD(Vector2, size, 2, 2);       // in metres
    FIELD(Vector2, pivot, .5f, .5f);  // the origin, as a fraction of the size from the lower left corner
    std::vector<Shape> shapes;
    FIELD(float, detail);  // pixels per metre; 0: depends on size and softness

    static std::vector<Effect> Read(const std::string& file);  // errors are logged
    Canvas Paint(int frame) const;
    Vector2 PivotPixels() const { return {pivot.x * size.x * detail, (1 - pivot.y) * size.y * detail}; }
};
