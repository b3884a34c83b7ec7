// Writes a stage as a template that the battle loads.
#pragma once
#include "tools/bake-stages/Stage.hpp"

std::string WriteEnvironment(const Stage& stage, const std::vector<StageLayer>& layers, const PieceWishes& wishes);

constexpr float atlasScale = 100;  // pixels per metre in the atlases; sprites of another resolution are scaled
