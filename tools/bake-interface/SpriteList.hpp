// One atlas of icons as content/Art/Icons/Atlas/NAME.txt lists it, usually for Atlas/NAME: the names that the game asks for, and
// what each shows.
#pragma once
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Portraits.hpp"

class SpriteList {
public:
    struct Layer {
        std::string picture;  // an icon, or "@" and a piece of the kit
        Knot place;           // of its middle in the grid of icons, and its size
    };
    struct Line {
        std::string name;
        std::vector<Layer> layers;
        std::vector<std::string> palettes;
        int size;              // pixels
        bool isGrey, isRound;  // round: cut to a disc
        std::string source;    // file and line, for messages
    };

    // Every file has two lists built in: DrawnEnemy and UndrawnEnemy, the enemies in content/Enemy with and without a figure.
    SpriteList(const std::string& file, const Portraits& portraits);
    std::string atlas;  // its path below the baked folder, without ending
    std::vector<Line> lines;

private:
    struct Reader;
};
