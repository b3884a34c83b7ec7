// The sprites of one icon atlas, as listed in content/Art/Icons/Atlas/NAME.txt: the names that the game uses, and the picture
// for each. The atlas is usually called Atlas/NAME.
#pragma once
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Portraits.hpp"

class SpriteList {
public:
    struct Layer {
        std::string picture;  // an icon, a portrait, or "@" and the name of a piece of the kit
        Knot place;           // middle, in the grid of icons; size, as a fraction of the sprite
    };
    struct Line {
        std::string name;
        std::vector<Layer> layers;
        std::vector<std::string> palettes;
        int size;              // in pixels
        bool isGrey, isRound;  // isRound: clipped to a disc
        std::string source;    // file and line, for messages
    };

    // Each file can use three predefined lists: Hero, the heroes in Sheets/Units/Heroes.csv, and DrawnEnemy and UndrawnEnemy,
    // the enemies in content/Enemy with and without a figure.
    SpriteList(const std::string& file, const Portraits& portraits);
    std::string atlas;  // path in the baked folder, without ending
    std::vector<Line> lines;

private:
    struct Reader;
};
