// The canvases for painting one thing. One unit is a hundredth of a metre, y points down, and the thing stands at 0,0.
#pragma once
#include "tools/art/Chance.hpp"
#include "tools/bake-stages/StageLook.hpp"

// The parts of a stage's look that are added to a picture after painting.
enum class Finish { None, Light, Full };  // Light: light and haze; Full: also snow or moss

inline void TracePolygon(cairo_t* pen, const std::vector<Knot>& points) {
    cairo_new_path(pen);
    for (const Knot& point : points) cairo_line_to(pen, point.x, point.y);
    cairo_close_path(pen);
}

struct Easel {
    Canvas& body;   // gets the light, snow and haze of the look
    Canvas& shine;  // glows by itself, and is drawn over the body
    const StageLook& look;
    Chance& chance;
    int variant;
    cairo_t* pen = body.pen;

    static constexpr Shading plain{4, .9, .5, 1.6, 1};

    // Solid forms with automatic shading.
    void Tube(const std::vector<Knot>& knots, Color color, const Shading& shading = plain) {
        TraceTube(pen, knots);
        FillForm(body, color, shading);
    }
    void Ring(const std::vector<Knot>& knots, Color color, const Shading& shading = plain) {
        TraceRing(pen, knots);
        FillForm(body, color, shading);
    }
    void Polygon(const std::vector<Knot>& points, Color color, const Shading& shading = plain) {
        TracePolygon(pen, points);
        FillForm(body, color, shading);
    }
    void Box(const Rect& box, double radius, Color color, const Shading& shading = plain) {
        TraceBox(pen, box, radius);
        FillForm(body, color, shading);
    }
    void Oval(double x, double y, double radiusX, double radiusY, Color color, const Shading& shading = plain) {
        TraceOval(pen, x, y, radiusX, radiusY);
        FillForm(body, color, shading);
    }
    // Light that fades outwards.
    void Glow(double x, double y, double radius, Color color) {
        TraceCircle(shine.pen, x, y, radius);
        FillRadial(shine.pen, x, y, radius, {{0, color}, {.35, color.WithAlpha(color.a * .45f)}, {1, color.WithAlpha(0)}});
    }
};

// Paints only over what is already there.
template <class F> void PaintUpon(cairo_t* pen, F&& paint) {
    cairo_save(pen);
    cairo_set_operator(pen, CAIRO_OPERATOR_ATOP);
    paint();
    cairo_restore(pen);
}
