// Writes a stage as the template that the battle loads.
#pragma once
#include "tools/bake-stages/Stage.hpp"

// `paths` has the path of each piece's sprite.
std::string WriteEnvironment(const Stage& stage, const std::vector<StageLayer>& layers, const PieceWishes& wishes,
                             const std::map<std::string, std::string>& paths);

constexpr float atlasScale = 100;  // pixels a metre, as the atlases say; sprites of other detail are scaled
