// Fills a form of a figure so that metal, fur and cloth can be told apart.
#pragma once
#include "tools/art/Figure.hpp"

// Fills the pen's path, as FillForm does. `origin` is the pen's origin in the figure: grain lines up across parts.
void FillSurface(Canvas& canvas, Color color, Material material, Shading shading, Vector2 origin);
