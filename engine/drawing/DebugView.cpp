/*
 * Collects outline functions and named numbers that other source files register, and draws the
 * outlines while they are switched on. It registers two numbers itself, the drawing calls and the
 * objects in the scene.
 */
#include "engine/drawing/DebugView.hpp"

#include <limits>

#include "engine/core/AtStart.hpp"
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/Ribbon.hpp"

// The list is created by the first call, so other source files can register during their own
// static initialisation, in whatever order that runs.
static std::vector<void (*)()>& Outlines() {
    static std::vector<void (*)()> all;
    return all;
}
static std::vector<DebugView::Number>& AllNumbers() {
    static std::vector<DebugView::Number> all;
    return all;
}

bool DebugView::ListOutlines(void (*draw)()) {
    Outlines().push_back(draw);
    return true;
}
void DebugView::DrawOutlines() {
    if (!showsOutlines) return;
    for (auto draw : Outlines()) draw();
}

void DebugView::DrawOutline(std::span<const Vector2> corners, const Transform& place, Color color, SortingLayer layer,
                            bool isClosed) {
    float width = 1.5f / Renderer::PixelsPerUnit(layer);
    std::vector<RibbonPoint> points;
    for (Vector2 each : corners) points.push_back({place * each, width, color});
    if (isClosed && !points.empty()) points.push_back(points.front());
    // The highest order puts the outline above the rest of its layer.
    DrawRibbon(points, {}, {}, {}, {layer, std::numeric_limits<int>::max()});
}

bool DebugView::ListNumber(const char* name, double (*get)()) {
    AllNumbers().push_back({name, get});
    return true;
}
const std::vector<DebugView::Number>& DebugView::Numbers() { return AllNumbers(); }

static double CountObjects() {
    double count = 0;
    auto add = [&](auto& self, const SceneObject& object) -> void {
        count++;
        for (const SceneObject* each : object.Children()) self(self, *each);
    };
    add(add, SceneObject::Root());
    // The root is not counted: with two children and one grandchild, 4 - 1 gives 3.
    return count - 1;
}
AT_START(DebugView::ListNumber("drawing calls", [] { return double(Renderer::DrawCalls()); }));
AT_START(DebugView::ListNumber("objects", &CountObjects));
