// Draws stages for contact sheets, and for the cards on which players choose them.
#pragma once
#include "tools/bake-stages/Stage.hpp"

using Pieces = std::map<std::string, Piece>;

// The pen's unit is a metre, its origin is on the ground below the camera, and y points down.
void DrawLayer(cairo_t* pen, const StageLayer& layer, const Pieces& pieces, float cameraX);

// The picture on a stage's card: a narrow view without weather and foreground. It gets dark below the road, where the card has
// its text.
Canvas DrawCard(const Stage& stage, const std::vector<StageLayer>& layers, const Pieces& pieces);
