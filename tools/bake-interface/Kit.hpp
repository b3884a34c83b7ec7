// The pieces of the interface that are no icons: surfaces, buttons, meters, frames, battle controls. They are painted here
// in points, baked at twice that size, and stretched by the game as nine-slices.
#pragma once
#include <functional>

#include "tools/bake-interface/IconBook.hpp"

struct Piece {
    std::string name;
    Vector2 size;     // of its box, in points
    Vector2 border;   // from the box's edges, what keeps its size when the piece is stretched; 0: it is drawn as a whole
    float bleed = 0;  // room around the box for shadow and glow; the baked pivot tells it to the game
    std::function<void(Canvas&, const Rect&)> paint;
};

class Kit {
public:
    static constexpr float scale = 2;  // pixels for a point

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
