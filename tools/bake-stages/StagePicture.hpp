// A stage as the bakers draw it themselves: for sheets, and for the cards that lead to it.
#pragma once
#include "tools/bake-stages/Stage.hpp"

using Pieces = std::map<std::string, Piece>;

// The pen counts metres from the ground below the camera, y points down.
void DrawLayer(cairo_t* pen, const StageLayer& layer, const Pieces& pieces, float cameraX);

// What the interface shows of a stage: a narrow view without weather and foreground. It grows dark below the road, where
// cards have their words.
Canvas DrawCard(const Stage& stage, const std::vector<StageLayer>& layers, const Pieces& pieces);
