// Draws a frame with few draw calls: a new one begins where the texture page changes, or where dissolving drawings begin or
// end. Looks are stored in the vertices, and clipped shapes are cut to size beforehand. Components submit drawings in OnDraw.
// Drawings are sorted by layer, order and depth, then by the order of submission.
#pragma once
#include <algorithm>
#include <span>

#include "engine/drawing/Sprite.hpp"
#include "engine/drawing/Way.hpp"

// The layers up to Foreground are in the world: seen through the camera, in metres. From Interface on, positions are in points on
// the screen, from its lower left corner.
ENUM(SortingLayer, Background, Default, Unit, Effect, Foreground, Interface, Overlay)
ENUM(Blend, Normal, Add)

struct DrawOrder {
    SortingLayer layer = SortingLayer::Default;
    int order = 0;
    float depth = 0;  // higher is further back
    Transform back;   // transform from the current position to that of one tick ago, in the layer's unit

    // The same order, for a drawing that does not move with its object.
    DrawOrder Still() const { return {layer, order, depth, {}}; }
};

struct Look {
    Color color;         // tint and opacity
    float white = 0;     // a white flash, from 0 to 1
    float grey = 0;      // loss of colour, from 0 to 1
    float dark = 0;      // darkening, from 0 to 1
    float dissolve = 0;  // how far it has burnt away, from 0 to 1
    Blend blend = Blend::Normal;
    Color back;  // factor from the current colour to that of one tick ago
    // When it is visible, as fractions of the time from one tick to the next. Only animated sprites set these, since their
    // picture can change between two ticks. The defaults mean that it is always visible.
    float since = 0, until = 2;

    // Combines the look of a whole with that of one of its parts.
    friend Look operator*(const Look& whole, const Look& part) {
        return {whole.color * part.color,        std::max(whole.white, part.white),       std::max(whole.grey, part.grey),
                std::max(whole.dark, part.dark), std::max(whole.dissolve, part.dissolve), part.blend,
                whole.back * part.back,          std::max(whole.since, part.since),       std::min(whole.until, part.until)};
    }
};

struct Vertex {
    Vector2 position, texture;  // position in the layer's unit; texture: in pixels of the texture
    Color color;
    Vector2 moved = {};  // the vertex's own movement in the last tick, relative to the drawing
};

class Renderer {
public:
    static void Draw(const Sprite& sprite, const Transform& place, const Look& look, const DrawOrder& order);
    // Draws a nine-slice: corners keep their size, and the middle is stretched. The origin is the lower left corner.
    static void DrawSliced(const Sprite& sprite, const Transform& place, Vector2 size, const Look& look, const DrawOrder& order);
    // Draws all other shapes: text, partly filled images, trails, lines. Without a texture they have a plain colour.
    static void DrawTriangles(const Texture* texture, std::span<const Vertex> corners, std::span<const uint16_t> triangles,
                              const Transform& place, const Look& look, const DrawOrder& order);

    // Everything submitted while it exists is visible only inside the area; clips can be nested.
    class Clip {
    public:
        Clip(const Transform& place, Rect area, SortingLayer layer, const Transform& back = {});  // `back`: see DrawOrder
        ~Clip();
        Clip(const Clip&) = delete;

    private:
        size_t outer;
    };

    // Whether a drawing in this area would be visible; for drawings that are expensive to prepare.
    static bool Shows(const Transform& place, Rect area, SortingLayer layer);
    // Draws a frame from the last tick's drawings; can be repeated. `share` is the frame's position between the last two ticks.
    static void Paint(float share = 1);
    static int DrawCalls();                          // number of draw calls in the last frame
    static float PixelsPerUnit(SortingLayer layer);  // on the current screen; for rendering texts at their final size
};
