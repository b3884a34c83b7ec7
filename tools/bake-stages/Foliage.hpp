// Forms that trees, bushes and the land are made of.
#pragma once
#include "tools/bake-stages/Easel.hpp"

struct Clump {
    double x, y, radius;
};
std::vector<Clump> CrownOf(Chance& chance, double x, double y, double radiusX, double radiusY, double size);
// Clumps in three tones: each tone is smaller and lies nearer to the light, so that the crown reads as one round form.
void PaintFoliage(Easel& easel, std::vector<Clump> clumps, Color leaf);
void PaintTuft(Easel& easel, double x, double y, double size, Color dark, Color tip);  // of grass
// In three tones as well: the facets towards the sky and the sun are light.
void PaintBoulder(Easel& easel, double x, double half, double height);
