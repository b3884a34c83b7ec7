// The text of an effect: a name, its frames, and the shapes that each of them shows, from back to front.
#pragma once
#include "tools/art/Paint.hpp"
#include "tools/bake-effects/LifeCurve.hpp"

ENUM(ShapeKind, Arc, Cut, Burst, Ring, Cloud, Flame, Bolt, Beam, Spikes, Roots, Sigil, Glow, Bubble, Block,  // one form
     Sparks, Shards, Stars, Arrows, Crosses, Coins, Gems, Drops, Leaves, Chevrons, Skulls, Shields, Marks,
     Swords)  // many small ones

// Lengths are metres, y points up, angles are degrees against the clock from the right. Curves run over the shape's life.
struct Shape {
    ShapeKind kind = ShapeKind::Glow;
    FIELD(std::vector<Color>, colors, {Hex("ffffff")});  // from the inside, or the light, to the edge
    FIELD(bool, soft);                                   // colours flow into each other and the edge fades; else they are cut out
    FIELD(bool, lit);                                    // of clouds: colours follow the light instead of the depth
    FIELD(LifeCurve, alpha, 1);
    FIELD(Vector2, life, 0, 1);    // shares of the effect's time
    FIELD(Vector2, at);            // its middle
    FIELD(Vector2, move);          // how far it has gone at the end
    FIELD(LifeCurve, size, 1);     // radius, length or height
    FIELD(LifeCurve, width, .2f);  // thickness: of lines in metres, of an arc in shares of its radius
    FIELD(float, fade);            // of a beam: the share of its length in which it dies away
    FIELD(LifeCurve, turn, 0);
    FIELD(Vector2, squash, 1, 1);    // a ring on the ground is [1 .3]
    FIELD(LifeCurve, erode, 0);      // how much of it noise has eaten, from 0 to 1
    FIELD(float, grain, 3);          // how fine that noise is, in spots a metre
    FIELD(float, waver);             // how far rising air bends a cloud, in metres: for flames
    FIELD(LifeCurve, head, 60);      // of an arc: where it ends
    FIELD(LifeCurve, tail, -60);     // and begins
    FIELD(int, count, 8);            // of small ones, spikes, bolts
    FIELD(Vector2, spread, 0, 360);  // the directions in which they fly
    FIELD(LifeCurve, reach, 1);      // how far they have flown
    FIELD(float, start);             // how far from the middle they begin
    FIELD(float, fall);              // metres that they have dropped at the end
    FIELD(float, vary, .4f);         // how much they differ
    FIELD(float, spin);              // degrees over their life
    FIELD(float, orbit);             // how far they have gone round their middle, in degrees
    FIELD(Vector2, area);            // they begin anywhere in a field of this size
    FIELD(float, stagger);           // 1: they come one after the other, and without an end in an effect that loops
    FIELD(int, seed);
};

// A line that paints another group of effects anew: "Repaint group=Zedivi color=ff7414 suffix=_1" makes ZediviDash_1 and the
// rest.
struct Repaint {
    FIELD(std::string, group);
    FIELD(std::string, suffix);
    FIELD(Color, color);
};

struct Effect {
    std::string name, file;  // file: where it is written
    FIELD(int, frames, 6);
    FIELD(float, rate, 20);  // frames a second
    FIELD(bool, loop);
    FIELD(bool, light);               // best drawn as light, which is added to what lies behind
    FIELD(bool, fills);               // reaches its frame on purpose: an overlay, or a piece that the game lengthens
    FIELD(Vector2, size, 2, 2);       // metres
    FIELD(Vector2, pivot, .5f, .5f);  // where its own origin lies, in shares from the lower left corner
    std::vector<Shape> shapes;
    FIELD(float, detail);  // pixels a metre; 0 chooses by size and softness

    static std::vector<Effect> Read(const std::string& file);  // faults are logged
    Canvas Paint(int frame) const;
    Vector2 PivotPixels() const { return {pivot.x * size.x * detail, (1 - pivot.y) * size.y * detail}; }
};
