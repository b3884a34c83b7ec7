/*
 * Collects all pieces with their painters at construction; a painter runs only when Draw makes a
 * canvas for its piece.
 */
#include "tools/bake-interface/Kit.hpp"

// The painters keep this object's address, so a Kit must outlive its pieces and stay where it was
// built.
Kit::Kit(const Theme& theme, const IconBook& icons, const Palette& palette) : theme(theme), icons(icons), palette(palette) {
    AddSurfaces();
    AddBanners();
    AddButtons();
    AddControls();
    AddMeters();
    AddSlots();
    AddBattle();
    AddLetters();
    AddMarks();
}

const Piece* Kit::Find(const std::string& name) const {
    for (const Piece& piece : pieces)
        if (piece.name == name) return &piece;
    return nullptr;
}

Canvas Kit::Draw(const Piece& piece) const {
    // A box of 64 x 60 with a bleed of 6 becomes (64 + 12) * 2 = 152 by (60 + 12) * 2 = 144
    // pixels.
    Canvas canvas(int(std::ceil((piece.size.x + 2 * piece.bleed) * scale)),
                  int(std::ceil((piece.size.y + 2 * piece.bleed) * scale)));
    cairo_scale(canvas.pen, scale, scale);
    cairo_translate(canvas.pen, piece.bleed, piece.bleed);
    piece.paint(canvas, {0, 0, piece.size.x, piece.size.y});
    return canvas;
}
