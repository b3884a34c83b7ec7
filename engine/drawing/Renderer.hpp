// One batch for everything: whatever differs between two pictures is a value of their corners, so that looks and clips cost no
// drawing call; only what burns away, or has its texture on another page, begins a new one. Components submit in OnDraw; sorted
// by layer, order and depth, then in order of submission.
#pragma once
#include <algorithm>
#include <span>

#include "engine/drawing/Sprite.hpp"

// Up to Foreground the world is seen through the camera, in metres; from Interface on, the screen in points, from its lower
// left corner upwards.
ENUM(SortingLayer, Background, Default, Unit, Effect, Foreground, Interface, Overlay)
ENUM(Blend, Normal, Add)

struct DrawOrder {
    SortingLayer layer = SortingLayer::Default;
    int order = 0;
    float depth = 0;  // higher stands behind
    Transform back;   // from where it is to where it was a tick ago, in the layer's unit

    DrawOrder Still() const { return {layer, order, depth, {}}; }  // of what stays when its object moves
};

// Remembers where something was drawn, so that pictures between two ticks can show it on its way.
class Way {
public:
    Transform Back(const Transform& place);  // to where it was a tick ago; what was not drawn then has come no way

private:
    Transform last;
    long tick = -1;
};

struct Look {
    Color color;         // tint and opacity
    float white = 0;     // each from 0 to 1: a flash,
    float grey = 0;      // loss of colour,
    float dark = 0;      // darkening,
    float dissolve = 0;  // burning away
    Blend blend = Blend::Normal;

    // Of a part of something with a look of its own.
    friend Look operator*(const Look& whole, const Look& part) {
        return {whole.color * part.color,        std::max(whole.white, part.white),       std::max(whole.grey, part.grey),
                std::max(whole.dark, part.dark), std::max(whole.dissolve, part.dissolve), part.blend};
    }
};

struct Vertex {
    Vector2 position, texture;  // in the layer's unit; in pixels of the texture
    Color color;
    Vector2 moved = {};  // in the last tick, seen from the whole
};

class Renderer {
public:
    static void Draw(const Sprite& sprite, const Transform& place, const Look& look, const DrawOrder& order);
    // Corners keep their size, the middle stretches over the given size; the origin is its lower left corner.
    static void DrawSliced(const Sprite& sprite, const Transform& place, Vector2 size, const Look& look, const DrawOrder& order);
    // Whatever has no fixed form: text, filled pictures, trails, lines. Without a texture it is plain colour.
    static void DrawTriangles(const Texture* texture, std::span<const Vertex> corners, std::span<const uint16_t> triangles,
                              const Transform& place, const Look& look, const DrawOrder& order);

    // Whatever is submitted until the end of this scope shows only inside the area; clips nest.
    class Clip {
    public:
        Clip(const Transform& place, Rect area, SortingLayer layer, const Transform& back = {});  // see DrawOrder
        ~Clip();
        Clip(const Clip&) = delete;

    private:
        size_t outer;
    };

    // Whether something there would be seen; for what is costly to prepare.
    static bool Shows(const Transform& place, Rect area, SortingLayer layer);
    // The last tick's picture, as often as the display wants one: with everything on that share of its way from the tick before.
    static void Paint(float share = 1);
    static int DrawCalls();                          // of the last picture
    static float PixelsPerUnit(SortingLayer layer);  // of the screen now, for what is painted to its size: letters
};
