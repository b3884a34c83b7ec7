// Contact sheets of baked units, by which they are judged.
#pragma once
#include "tools/art/BakedUnit.hpp"
#include "tools/art/Motion.hpp"

class FigureSheet {
public:
    FigureSheet(const std::string& sources, const std::string& baked, const std::string& unit,
                const std::vector<std::string>& skins);

    void DrawPortrait(const std::string& png) const;  // large, as a silhouette, at game size, in its skins
    void DrawStrips(const std::string& png, const std::vector<std::string>& animations) const;  // one row each, at game size
    void DrawMotion(const std::string& png, const std::string& animation, int count) const;     // one animation, large
    std::vector<std::string> Matching(const std::vector<std::string>& wanted) const;  // "attack*" stands for all that begin so
    void Report(const std::string& animation) const;                                  // how far planted feet slip

private:
    float Hover() const;
    // With hit boxes where the game has moved the unit by then; or only the figure, where it stands.
    void DrawCell(cairo_t* pen, const Animation& animation, float frame, double zoom, std::optional<Vector2> travelled) const;

    Figure figure;
    std::string baked;
    BakedUnit unit;
};
