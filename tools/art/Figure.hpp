// A figure as its text describes it: rigs bring bones, drawings and motion, units dress them. The format is explained in
// tools/README.md. A unit of length is a hundredth of a metre and y points down; angles are degrees, clockwise on screen.
#pragma once
#include <array>
#include <map>

#include "tools/art/Paint.hpp"

struct Shape {
    // Forms are lit and outlined. Marks are flat and drawn only on the forms below them.
    enum class Kind { Blob, Tube, Oval, Paint, Spot, Shade, Line } kind;
    std::string color;
    double size;  // depth of the shadow, width of a line, or opacity of a shade
    std::vector<Knot> knots;
    double line = .9;  // width of a form's contour
    bool IsForm() const { return kind <= Kind::Oval; }
};

enum class Material { Plain, Metal, Fur, Cloth };

struct Part {
    std::string name, parent;                         // "root" is the ground below the unit
    Vector2 joint;                                    // seen from the parent's
    int layer = 0;                                    // drawn in rising order; below zero is the far side, which is shaded
    std::map<std::string, std::vector<Shape>> looks;  // "" is the usual one, others are shown by keys such as face:shut
    float sway = 0, weight = 0;                       // no sway: rigid; else how strongly it returns to its drawn shape
    Vector2 tip;                                      // the farthest point of the drawing, where a swaying part's weight hangs
    bool isHidden = false;
};

struct Leg {
    std::string upper, lower, foot;
    float heel, toe;  // where the sole begins and ends
    int bend;         // 1: the knee points forward
};

// A far hand that can hold on to something: at `grip` 1 its arm follows.
struct Grip {
    std::string upper, lower;
    Vector2 hand;  // seen from the lower part
    std::string part;
    Vector2 at;
    int bend;
};

struct Point {
    std::string name, part;
    Vector2 at;
};
struct Box {
    std::string part;
    Rect area;
};
struct Trail {
    std::string part;
    Vector2 from, to;  // the blade that leaves a smear while it hits
};

enum class Ease { Flow, Soft, Fast, Back, Line, Hold };
using Numbers = std::array<float, 3>;
struct Key {
    float frame;
    Ease ease;  // how the way to this key is run
    Numbers value{};
    bool stays = false;    // a foot that keeps its place on the ground
    bool isAdded = false;  // written as a difference to the key before it
};
struct Event {
    float frame;
    std::string name;
    int value;
    std::optional<Rect> box;  // of a hit box that differs from the usual one
};
struct LookKey {
    float frame;
    std::string part, look;
};

struct Animation {
    std::string name;
    float length = 0;  // frames of 1/60 s
    float speed = 0;   // over the ground, in units a second; only loops have one
    bool isLoop = false;
    std::map<std::string, std::vector<Key>> tracks;
    std::vector<LookKey> looks;
    std::vector<Event> events;
};

struct Figure {
    std::string name;
    std::vector<Part> parts;  // parents first
    std::map<std::string, Color> colors;
    std::map<std::string, Material> materials;  // by colour name
    std::vector<Leg> legs;
    std::vector<Grip> grips;
    std::vector<Point> points;
    std::map<std::string, Box> boxes;
    std::optional<Trail> trail;
    Vector2 middle;  // of the body, round which it spins
    std::map<std::string, Animation> animations;
    std::vector<std::string> plainSkins, skins;  // names of the usual dress, and of the others
    float rigLeg = 0;                            // length of a leg as the rig draws it

    int Find(const std::string& part) const;  // -1: none
    const Part& At(const std::string& part) const { return parts[Find(part)]; }
    bool HangsOn(const std::string& part, const std::string& above) const;  // on that one, or is it
    float LegLength() const;
    // Stretches all distances in keys: a giant walks on a goblin's keys.
    float Stride() const { return rigLeg > 0 ? LegLength() / rigLeg : 1; }
    Vector2 Rest(const std::string& part) const;  // where its joint is drawn, seen from the ground below the unit
    float Height() const;                         // up to the point "head"
    Material MaterialOf(const std::string& color) const;
    Color ColorOf(const std::string& name) const;  // "cloth", "cloth-" darker, "cloth+" lighter
};
