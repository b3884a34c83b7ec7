// Contact sheets of baked units, for judging them.
#pragma once
#include "tools/art/BakedUnit.hpp"
#include "tools/art/Motion.hpp"

class FigureSheet {
public:
    FigureSheet(const std::string& sources, const std::string& baked, const std::string& unit,
                const std::vector<std::string>& skins);

    void DrawPortrait(const std::string& png) const;  // large, as a silhouette, at game size, and in all skins
    void DrawStrips(const std::string& png, const std::vector<std::string>& animations) const;  // a row for each, at game size
    void DrawMotion(const std::string& png, const std::string& animation, int count) const;     // a single animation, large
    // "attack*" selects all that start with "attack".
    std::vector<std::string> Matching(const std::vector<std::string>& wanted) const;
    void Report(const std::string& animation) const;  // logs how far planted feet slip

private:
    float Hover() const;
    // `travelled`: how far the game has moved the unit by then. Without it, the figure stays in place and has no hit boxes.
    void DrawCell(cairo_t* pen, const Animation& animation, float frame, double zoom, std::optional<Vector2> travelled) const;

    Figure figure;
    std::string baked;
    BakedUnit unit;
};
