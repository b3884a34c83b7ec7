// Contact sheets of stages: views of the battle camera, with enemies and controls.
#pragma once
#include "tools/art/Bake.hpp"
#include "tools/art/BakedUnit.hpp"
#include "tools/bake-stages/StagePicture.hpp"

class StageSheet {
public:
    // Reads figures from the baked folder, and the camera, the controls and the stage's enemies from the sources.
    StageSheet(const BakeFolders& folders, const Stage& stage, const Pieces& pieces, std::vector<StageLayer> layers);
    void Draw(float cameraX, Canvas& out, const Rect& box) const;

private:
    void DrawFighters(cairo_t* pen) const;
    void DrawControls(cairo_t* pen) const;

    const Pieces& pieces;
    std::vector<StageLayer> layers;
    std::vector<BakedUnit> fighters;  // the hero first
    float cameraSize = 5, groundShare = .68f;
};

// Draws all things and strips that stages can use, in the colours of one look.
void DrawKitSheet(const StageLook& look, const std::string& file);
