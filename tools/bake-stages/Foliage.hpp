// Shapes from which trees, bushes and landscapes are composed.
#pragma once
#include "tools/bake-stages/Easel.hpp"

struct Clump {
    double x, y, radius;
};
// Spreads clumps over an oval; `size` is their usual radius.
std::vector<Clump> CrownOf(Chance& chance, double x, double y, double radiusX, double radiusY, double size);
// Paints clumps in three tones. Each tone covers less and is closer to the light, so that the crown looks like one round shape.
void PaintFoliage(Easel& easel, std::vector<Clump> clumps, Color leaf);
void PaintTuft(Easel& easel, double x, double y, double size, Color dark, Color tip);  // a tuft of grass
// Paints a rock in three tones: the sides that face the sky and the sun are light.
void PaintBoulder(Easel& easel, double x, double half, double height);
