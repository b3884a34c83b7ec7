// A screen composed of baked sprites, as the game does it: for judging the pieces together, and as an example of their use.
#pragma once
#include "engine/drawing/AtlasData.hpp"
#include "tools/bake-interface/Theme.hpp"

enum class Align { Left, Center, Right };

class Screen {
public:
    Screen(const std::string& baked, const Theme& theme, int width = 1280, int height = 720)
        : canvas(width, height), theme(theme), baked(baked) {}

    // Path: "Interface/Kit/Panel"; nine-slices are stretched.
    void Sprite(const std::string& path, const Rect& box, double alpha = 1);
    void Piece(const std::string& name, const Rect& box, double alpha = 1) { Sprite("Interface/Kit/" + name, box, alpha); }
    void Icon(const std::string& path, float x, float y, float side, double alpha = 1) {
        Sprite("Atlas/" + path, {x - side / 2, y - side / 2, side, side}, alpha);
    }
    void Tinted(const std::string& piece, const Rect& box, Color color);  // draws the shape of a piece in one colour
    void Text(const std::string& line, const std::string& type, const Rect& room, Align align = Align::Left,
              const std::string& color = "text", const std::string& outline = "ink");
    double Width(const std::string& line, const std::string& type);
    Color ColorOf(const std::string& name) const { return theme.ColorOf(name); }

    Canvas canvas;

private:
    struct Atlas {
        AtlasData data;
        Canvas texture;
    };
    const Atlas* Load(const std::string& base);
    const SpriteData* Find(const std::string& path, const Atlas*& atlas);
    void SetFont(const TypeStyle& style);

    const Theme& theme;
    std::string baked;
    std::map<std::string, Atlas> atlases;
};
