// Draws the sprites of one list and packs them.
#pragma once
#include "tools/art/AtlasPacker.hpp"
#include "tools/bake-interface/Portraits.hpp"
#include "tools/bake-interface/SpriteList.hpp"

void AddPiece(AtlasPacker& packer, const std::string& name, const Piece& piece, const Canvas& canvas);

using Palettes = std::map<std::string, Colors>;

// Keeps references to all five sources, so they must outlive the baker. Its methods change none of
// them.
class AtlasBaker {
public:
    AtlasBaker(const Theme& theme, const IconBook& icons, const Portraits& portraits, const Kit& kit, const Palettes& palettes)
        : theme(theme), icons(icons), portraits(portraits), kit(kit), palettes(palettes) {}
    // Checks the whole list and reports a missing picture with the sprite's source. Bake does not
    // call it.
    std::set<std::string> FilesOf(const SpriteList& list) const;
    void Bake(const SpriteList& list, const std::string& base) const;
    Canvas Draw(const SpriteList::Line& sprite) const;

private:
    const Theme& theme;
    const IconBook& icons;
    const Portraits& portraits;
    const Kit& kit;
    const Palettes& palettes;
};
