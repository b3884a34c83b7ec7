// Debug overlay: statistics and outlines on top of the game. A source file adds its own with one line:
//     AT_START(DebugView::ListNumber("bodies", [] { return double(Physics::CountBodies()); }));
//     AT_START(DebugView::ListOutlines(&DrawColliders));  // DrawColliders calls DrawOutline for each collider
#pragma once
#include <span>

#include "engine/drawing/Renderer.hpp"

class DebugView {
public:
    static inline bool showsOutlines = false;

    static bool ListOutlines(void (*draw)());  // `draw` is called for each frame while outlines are shown
    static void DrawOutline(std::span<const Vector2> corners, const Transform& place, Color color, SortingLayer layer,
                            bool isClosed = true);

    struct Number {
        const char* name;
        double (*get)();
    };
    static bool ListNumber(const char* name, double (*get)());
    static const std::vector<Number>& Numbers();

    static void DrawOutlines();  // called by the renderer
};
