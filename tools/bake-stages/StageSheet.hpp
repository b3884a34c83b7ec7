// Pictures to judge a stage by: what the camera sees along it, with stand-ins for the fighters.
#pragma once
#include "tools/bake-stages/Stage.hpp"

using Pieces = std::map<std::string, Piece>;

void DrawStage(const Stage& stage, const Pieces& pieces, const std::vector<StageLayer>& layers, Vector2 camera, Canvas& out,
               const Rect& box);
void DrawKitSheet(const StageLook& look, const std::string& file);
