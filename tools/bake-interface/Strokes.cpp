/*
 * Draws simple shapes by tracing a path and then filling or stroking it. The shadow takes a detour
 * over a canvas of its own, so that the blur doesn't touch what is already drawn.
 */
#include "tools/bake-interface/Strokes.hpp"

void DropShadow(Canvas& canvas, const Rect& box, double radius, float fall, double softness, Color color) {
    Canvas shadow(canvas.width, canvas.height);
    cairo_matrix_t matrix;
    cairo_get_matrix(canvas.pen, &matrix);
    // With the same matrix, the shadow lands on the same pixels as the box would.
    cairo_set_matrix(shadow.pen, &matrix);
    FillBox(shadow.pen, Moved(box, 0, fall), radius, color);
    // Scales the softness like the drawing: 3 units at a scale of 2 become 6.
    Blur(shadow, softness * matrix.xx);
    cairo_save(canvas.pen);
    // The shadow is already in pixels, and the matrix would otherwise be applied to it twice.
    cairo_identity_matrix(canvas.pen);
    cairo_set_source_surface(canvas.pen, shadow.surface, 0, 0);
    cairo_paint(canvas.pen);
    cairo_restore(canvas.pen);
}

void FillBox(cairo_t* pen, const Rect& box, double radius, Color color) {
    TraceBox(pen, box, radius);
    Fill(pen, color);
}
void FillBox(cairo_t* pen, const Rect& box, double radius, Color top, Color bottom) {
    TraceBox(pen, box, radius);
    FillVertical(pen, box.y, box.y + box.height, {{0, top}, {1, bottom}});
}
void StrokeBox(cairo_t* pen, const Rect& box, double radius, double width, Color color) {
    TraceBox(pen, box, radius);
    Stroke(pen, width, color);
}

void FillDiamond(cairo_t* pen, double x, double y, double radius, Color color) {
    // Drops any path left on the pen, which would be filled too.
    cairo_new_path(pen);
    cairo_move_to(pen, x, y - radius);
    cairo_line_to(pen, x + radius, y);
    cairo_line_to(pen, x, y + radius);
    cairo_line_to(pen, x - radius, y);
    cairo_close_path(pen);
    Fill(pen, color);
}

void FillDisc(cairo_t* pen, double x, double y, double radius, Color color) {
    TraceCircle(pen, x, y, radius);
    Fill(pen, color);
}
void FillDisc(cairo_t* pen, double x, double y, double radius, Color top, Color bottom) {
    TraceCircle(pen, x, y, radius);
    FillVertical(pen, y - radius, y + radius, {{0, top}, {1, bottom}});
}
