// Draws the parts of a figure, each as two pictures: its fill, and the white silhouette behind it that a slot tints. First
// all silhouettes of a layer are drawn, then all fills, so that joints show no seam.
#pragma once
#include "tools/art/Figure.hpp"

struct PartPicture {
    Canvas fill, silhouette;
    Vector2 pivot;  // the joint, in pixels
    bool IsSame(const PartPicture& other) const;
};

class PartPainter {
public:
    PartPainter(const Figure& figure, float texels) : figure(figure), texels(texels) {}  // pixels for a unit of length
    std::map<std::string, PartPicture> DrawAll() const;  // by "part" or "part:look"; hidden and empty parts are left out
    PartPicture Draw(const Part& part, const std::string& look) const;

private:
    void DrawForm(Canvas& canvas, const Part& part, const Shape& shape) const;
    void DrawMark(Canvas& canvas, const Shape& shape) const;
    void LightUp(Canvas& fill, const Part& part) const;

    const Figure& figure;
    float texels;
};
