// Writes a stage as the template that the battle loads.
#pragma once
#include "tools/bake-stages/Stage.hpp"

std::string WriteEnvironment(const Stage& stage, const std::vector<StageLayer>& layers, const PieceWishes& wishes);

constexpr float atlasScale = 100;  // pixels a metre, as the atlases say; sprites of other detail are scaled
