// Draws each part of a figure as two pictures: its fill, and a white silhouette. The game colours the silhouette, and draws it
// behind the fill as contour and as rim light. In each layer, all contours are drawn before all fills, so that joints show no
// seam.
#pragma once
#include "tools/art/Figure.hpp"

struct PartPicture {
    Canvas fill, silhouette;
    Vector2 pivot;  // position of the joint, in pixels
    bool IsSame(const PartPicture& other) const;
};

class PartPainter {
public:
    PartPainter(const Figure& figure, float texels) : figure(figure), texels(texels) {}  // texels: pixels per unit of length
    std::map<std::string, PartPicture> DrawAll() const;  // by "part" or "part:look"; without hidden and empty parts
    PartPicture Draw(const Part& part, const std::string& look) const;

private:
    void DrawForm(Canvas& canvas, const Part& part, const Shape& shape) const;
    void DrawMark(Canvas& canvas, const Shape& shape) const;
    void LightUp(Canvas& fill, const Part& part) const;

    const Figure& figure;
    float texels;
};
