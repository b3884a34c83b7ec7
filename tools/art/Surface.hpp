// Fills forms so that metal, fur and cloth look different.
#pragma once
#include "tools/art/Figure.hpp"

// Fills the pen's path, like FillForm. `origin` is the pen's origin in the figure, so that textures continue across parts.
void FillSurface(Canvas& canvas, Color color, Material material, Shading shading, Vector2 origin);
