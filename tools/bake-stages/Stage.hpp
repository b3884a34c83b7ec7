// One stage: what its text says, and the sprites that follow from it.
#pragma once
#include <map>
#include <set>

#include "tools/bake-stages/Piece.hpp"

// A line of the text: a thing or a strip, and where it stands.
struct StageItem {
    FIELD(std::vector<float>, at);  // x of each, in metres: where the camera sees it in the middle
    FIELD(float, every);            // or: scattered, one for so many metres
    FIELD(float, from, -1000);      // from where to where, seen by the camera
    FIELD(float, to, 1000);
    FIELD(float, size);          // height in metres; 0 takes the thing's own
    FIELD(float, spread, .18f);  // how much scattered ones differ
    FIELD(float, up);            // above the ground of its distance
    FIELD(float, turn);          // degrees
    FIELD(int, kind, -1);        // which of its variants; all of them by turns when below 0
    FIELD(bool, flip);
    FIELD(Color, color);  // lies over it; for its opacity most of all
    const Thing* thing = nullptr;
    const Strip* strip = nullptr;
};

struct StagePlane {
    Plane plane = Plane::Road;
    std::vector<StageItem> items;
};

// What the atlas of a look has to hold: each piece once, at the greatest size that a stage asks for.
struct PieceWish {
    const Thing* thing = nullptr;
    const Strip* strip = nullptr;
    int variant = 0;
    Plane plane = Plane::Road;
    float size = 0;
};
using PieceWishes = std::map<std::string, PieceWish>;

struct StageSprite {
    std::string piece;
    Vector2 position;
    float size = 1;  // share of the piece's own
    float turn = 0;
    bool flip = false;
    Color color;
};
struct StageLayer {
    Plane plane;
    std::vector<StageSprite> sprites;  // from back to front
};

class Stage {
public:
    FIELD(std::string, look);
    FIELD(float, width, 48);  // metres that the camera's middle may cross, from 0
    FIELD(int, seed, 1);
    FIELD(std::vector<std::string>, weather);  // templates of MapEnvironment/Weather
    FIELD(float, card, -1);                    // where the camera stands for the stage's picture on cards; below 0: none
    std::string path;                          // of the template
    bool isFaulty = false;                     // its text is
    std::vector<StagePlane> planes;

    static Stage Read(const std::string& file, const std::string& path);  // faults are logged
    void Wish(PieceWishes& wishes) const;
    std::vector<StageLayer> Arrange(const PieceWishes& wishes) const;
    std::vector<std::vector<Vector2>> Ground() const;  // the lines that carry fighters, the road first

    static constexpr float halfView = 16;  // what a camera may show to each side, drawn back and on the widest screen

private:
    std::vector<StageSprite> ArrangeStrip(const StageItem& item, Plane plane) const;
    std::vector<StageSprite> ArrangeThings(const StageItem& item, Plane plane, const PieceWishes& wishes, Chance& chance) const;
};
