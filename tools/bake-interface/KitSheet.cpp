/*
 * Lays the pieces out in rows from left to right, each with its name below, and runs that layout
 * twice: once to learn the height of the sheet, then to paint it.
 */
#include "tools/bake-interface/KitSheet.hpp"

#include <algorithm>

static constexpr float width = 1720, gap = 26;

// Draws all pieces, and returns the height that they need. If `screen` is null, it only measures.
static float Lay(const Kit& kit, Screen* screen) {
    float x = gap, y = gap, rowHeight = 0;
    for (const Piece& piece : kit.Pieces()) {
        // A piece takes the wider of its image and its name, at 8 points a letter.
        // PictureFrameChosen is shown 72 * 1.5 = 108 wide but gets 18 * 8 = 144.
        float shownWide = piece.border.x > 0 ? piece.size.x * 1.5f : piece.size.x,
              room = std::max(shownWide, 8.f * piece.name.size());
        if (x + room + gap > width) {
            x = gap;
            y += rowHeight + 44;
            rowHeight = 0;
        }
        if (screen) {
            screen->Piece(piece.name, {x, y, shownWide, piece.size.y});
            DrawLabel(screen->canvas.pen, x, y + piece.size.y + 22, 12, piece.name);
        }
        x += room + gap;
        rowHeight = std::max(rowHeight, piece.size.y);
    }
    return y + rowHeight + 44;
}

Canvas DrawKitSheet(const Kit& kit, const std::string& baked, const Theme& theme) {
    // Both passes go through the same code, so the measured height fits what is painted.
    Screen screen(baked, theme, int(width), int(Lay(kit, nullptr)));
    SetColor(screen.canvas.pen, Hex("6a5b9c"));
    cairo_paint(screen.canvas.pen);
    Lay(kit, &screen);
    return std::move(screen.canvas);
}
