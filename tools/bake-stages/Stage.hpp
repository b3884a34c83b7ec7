// A stage: its text, and the sprites that result from it.
#pragma once
#include <map>
#include <set>

#include "tools/bake-stages/Piece.hpp"

// A line of the text: a thing or a strip, and its position.
struct StageItem {
    // The camera's positions, in metres, at which the item is in the middle of the view. The sky moves with the camera: there,
    // these are distances from the middle.
    FIELD(std::vector<float>, at);
    FIELD(float, every);        // instead of `at`: one at a random place in each stretch of this length
    FIELD(float, from, -1000);  // where a strip, or the things placed by `every`, begin and end
    FIELD(float, to, 1000);
    FIELD(float, size);          // height in metres; 0: the thing's own
    FIELD(float, spread, .18f);  // random variation of scattered things
    FIELD(float, up);            // metres above the ground of its plane
    FIELD(float, turn);          // rotation in degrees
    FIELD(int, kind, -1);        // index of the variant; -1: all in turn
    FIELD(bool, flip);
    FIELD(Color, color);  // multiplied with the sprite; mostly for its opacity
    const Thing* thing = nullptr;
    const Strip* strip = nullptr;
};

struct StagePlane {
    Plane plane = Plane::Road;
    std::vector<StageItem> items;
};

// A piece that a look's atlas must contain, at the largest size in any stage.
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
    float size = 1;  // relative to the piece's own size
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
    FIELD(float, width, 48);  // the middle of the camera can move from 0 to here, in metres
    FIELD(int, seed, 1);
    FIELD(std::vector<std::string>, weather);  // templates in MapEnvironment/Weather
    FIELD(float, card, -1);                    // the camera's position for the picture on the stage's card; -1: no picture
    std::string path;                          // path of the template
    bool isFaulty = false;                     // the text has errors
    std::vector<StagePlane> planes;

    static Stage Read(const std::string& file, const std::string& path);  // errors are logged
    void Wish(PieceWishes& wishes) const;                                 // adds the pieces that the stage uses
    // Places the sprites. `wishes` must contain the pieces of all stages that share the atlas, since these decide how large
    // each piece is painted.
    std::vector<StageLayer> Arrange(const PieceWishes& wishes) const;
    std::vector<std::vector<Vector2>> Ground() const;  // lines on which fighters walk; the first one is the road

    // Largest distance that a camera shows to each side, at full zoom-out on the widest screen.
    static constexpr float halfView = 16;

private:
    std::vector<StageSprite> ArrangeStrip(const StageItem& item, Plane plane) const;
    std::vector<StageSprite> ArrangeThings(const StageItem& item, Plane plane, const PieceWishes& wishes, Chance& chance) const;
};
