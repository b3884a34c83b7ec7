// A figure as described by its text. Rigs provide bones, shapes and motion; units change them. tools/README.md explains the
// format. One unit of length is a hundredth of a metre; y points down; angles are in degrees, clockwise on screen.
#pragma once
#include <array>
#include <map>

#include "tools/art/Paint.hpp"

struct Shape {
    // The first three are forms, which are shaded and outlined. The others are marks: flat, and only visible on forms.
    enum class Kind { Blob, Tube, Oval, Paint, Spot, Shade, Line } kind;
    std::string color;
    double size;  // meaning depends on the kind: depth of the shadow, width of a line, opacity of a shade
    std::vector<Knot> knots;
    double line = .9;  // width of a form's contour
    bool IsForm() const { return kind <= Kind::Oval; }
};

enum class Material { Plain, Metal, Fur, Cloth };

struct Part {
    std::string name, parent;  // "root" is the ground below the unit
    Vector2 joint;             // position of the joint, relative to the parent's joint
    int layer = 0;             // drawn in ascending order; negative layers are on the far side, which is shaded
    std::map<std::string, std::vector<Shape>> looks;  // "" is the default; keys such as face:shut select others
    float sway = 0, weight = 0;                       // sway: force back to the drawn shape, 0: rigid; weight: force down
    Vector2 tip;                                      // point farthest from the joint, where the weight of a swaying part is
    bool isHidden = false;
};

struct Leg {
    std::string upper, lower, foot;
    float heel, toe;  // start and end of the sole
    int bend;         // 1: the knee points forward; -1: backward
};

// Lets the far hand hold an object: while the animation's value `grip` is 1, the arm follows the object.
struct Grip {
    std::string upper, lower;
    Vector2 hand;      // position of the hand, relative to the lower arm
    std::string part;  // the object
    Vector2 at;        // position of its handle, relative to the object's joint
    int bend;          // of the elbow, as in Leg
};

// A named place on a part, such as "head". The game finds it as a bone of this name.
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
    Vector2 from, to;  // both ends of the blade, which leaves a smear during hits
};

// How a value gets to its next key. Flow: on one smooth curve through all keys; Soft: fast, then slow; Fast: slow, then fast;
// Back: too far, then back; Line: evenly; Hold: at once, when the key is reached.
enum class Ease { Flow, Soft, Fast, Back, Line, Hold };
using Numbers = std::array<float, 3>;
struct Key {
    float frame;
    Ease ease;  // easing of the movement towards this key
    Numbers value{};
    bool stays = false;    // the foot keeps its place on the ground
    bool isAdded = false;  // the value is added to that of the previous key
};
struct Event {
    float frame;
    std::string name;
    int value;
    std::optional<Rect> box;  // replaces the usual hit box
};
struct LookKey {
    float frame;
    std::string part, look;
};

struct Animation {
    std::string name;
    float length = 0;  // in frames of 1/60 s
    float speed = 0;   // movement over the ground in units per second; only for loops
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
    Vector2 middle;  // middle of the body, its centre of rotation
    std::map<std::string, Animation> animations;
    std::vector<std::string> plainSkins, skins;  // names of the default skins, and of the others
    float rigLeg = 0;                            // length of a leg in the rig's own drawing

    int Find(const std::string& part) const;  // -1 if there is none
    const Part& At(const std::string& part) const { return parts[Find(part)]; }
    bool HangsOn(const std::string& part, const std::string& above) const;  // whether it is `above`, or a part below it
    float LegLength() const;
    // Factor for all distances in keys, so that giants can use a goblin's animations.
    float Stride() const { return rigLeg > 0 ? LegLength() / rigLeg : 1; }
    Vector2 Rest(const std::string& part) const;  // position of the part's joint in the drawing, relative to the ground
    float Height() const;                         // height of the point "head"
    Material MaterialOf(const std::string& color) const;
    Color ColorOf(const std::string& name) const;  // "cloth"; "cloth-" is darker, "cloth+" lighter
};
