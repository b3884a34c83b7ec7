// The parts of the interface that are not icons: surfaces, buttons, bars, frames, battle controls. They are drawn in points,
// baked at twice that resolution, and stretched by the game as nine-slices.
#pragma once
#include <functional>

#include "tools/bake-interface/IconBook.hpp"

struct Piece {
    std::string name;
    Vector2 size;     // size of the piece's box, in points
    Vector2 border;   // widths at the box's edges that keep their size when it is stretched; 0: no nine-slice
    float bleed = 0;  // margin around the box, for shadow and glow; the game reads it from the sprite's origin
    std::function<void(Canvas&, const Rect&)> paint;
};

class Kit {
public:
    static constexpr float scale = 2;  // pixels per point

    Kit(const Theme& theme, const IconBook& icons, const Palette& palette);
    const std::vector<Piece>& Pieces() const { return pieces; }
    const Piece* Find(const std::string& name) const;
    Canvas Draw(const Piece& piece) const;

private:
    using Painter = std::function<void(Canvas&, const Rect&)>;
    void Add(const std::string& name, Vector2 size, Vector2 border, float bleed, Painter paint) {
        pieces.push_back({name, size, border, bleed, std::move(paint)});
    }
    void AddSurfaces();
    void AddBanners();
    void AddButtons();
    void AddControls();
    void AddMeters();
    void AddSlots();
    void AddBattle();
    void AddLetters();
    void AddMarks();

    Color ColorOf(const std::string& name) const { return theme.ColorOf(name); }
    double Size(const std::string& name) const { return theme.SizeOf(name); }

    const Theme& theme;
    const IconBook& icons;
    const Palette& palette;
    std::vector<Piece> pieces;
};
