// Small drawing functions that many pieces of the interface share.
#pragma once
#include "tools/art/Paint.hpp"

// Paints only the shadow, moved by `fall` along y, so the box itself must be drawn afterwards.
void DropShadow(Canvas& canvas, const Rect& box, double radius, float fall, double softness, Color color);
void FillBox(cairo_t* pen, const Rect& box, double radius, Color color);
void FillBox(cairo_t* pen, const Rect& box, double radius, Color top, Color bottom);
void StrokeBox(cairo_t* pen, const Rect& box, double radius, double width, Color color);
// The radius reaches from the middle to a corner: 5 gives a diamond 10 wide and 10 high.
void FillDiamond(cairo_t* pen, double x, double y, double radius, Color color);
void FillDisc(cairo_t* pen, double x, double y, double radius, Color color);
void FillDisc(cairo_t* pen, double x, double y, double radius, Color top, Color bottom);
inline Rect Moved(const Rect& box, float x, float y) { return {box.x + x, box.y + y, box.width, box.height}; }
