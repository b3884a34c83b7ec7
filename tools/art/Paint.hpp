// The drawing library of all bakers: canvases, matching colours, smooth shapes and their automatic lighting. Points, radii and
// widths are in units of the pen's matrix; y points down.
#pragma once
#include <cairo.h>

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.hpp"

Color Hex(std::string_view text);  // "rrggbb" or "rrggbbaa"; an invalid one ends the program
Color Mix(Color from, Color to, float share);
Color ShadeOf(Color color);    // tends towards violet, so that all shadows match
Color LightOf(Color color);    // tends towards warm yellow
Color InkOf(Color color);      // a dark version for contours, never black
float Luminance(Color color);  // 0 to 1, as defined for contrast ratios
Rect Inset(const Rect& box, float x, float y);
inline Rect Inset(const Rect& box, float by) { return Inset(box, by, by); }

// A picture, and the pen that draws on it.
class Canvas {
public:
    Canvas(int width, int height, cairo_format_t format = CAIRO_FORMAT_ARGB32);
    explicit Canvas(const std::string& pngFile);
    Canvas(Canvas&& other) noexcept;
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;
    ~Canvas();

    uint8_t* Pixels() const;  // premultiplied BGRA, or one byte of opacity; call Touch after a change
    void Touch() const { cairo_surface_mark_dirty(surface); }
    int Stride() const { return cairo_image_surface_get_stride(surface); }
    int Channels() const { return cairo_image_surface_get_format(surface) == CAIRO_FORMAT_A8 ? 1 : 4; }
    // Saves with straight alpha. Transparent pixels next to visible ones get their colour, so that filtering shows no dark
    // edge.
    void Save(const std::string& pngFile) const;

    cairo_surface_t* surface;
    cairo_t* pen;
    int width, height;
};

void Blur(Canvas& canvas, double sigma);  // sigma is in pixels

// A point of an outline. In a tube, `size` is the radius; a corner is not smoothed.
struct Knot {
    double x, y, size = 0;
    bool corner = false;
};
std::vector<Knot> ParseKnots(std::string_view text);  // "x,y x,y! x,y,size", where ! marks a corner; an error ends the program

// These functions replace the pen's path.
void TraceRing(cairo_t* pen, const std::vector<Knot>& knots, bool closed = true);
void TraceTube(cairo_t* pen, const std::vector<Knot>& knots);  // a chain of circles, for limbs, horns, hair and tails
void TraceOval(cairo_t* pen, double x, double y, double radiusX, double radiusY, double degrees = 0);
inline void TraceCircle(cairo_t* pen, double x, double y, double radius) { TraceOval(pen, x, y, radius, radius); }
void TraceBox(cairo_t* pen, const Rect& box, double radius = 0);

// FillForm fills the pen's path, and shades it: with a gradient, a soft and a sharp shadow, a lit edge and a contour.
struct Shading {
    double depth = 7;     // width of the shadow; small values suit faces
    double shadow = .85;  // strength of the shadow
    double light = .55;   // strength of the lit edge
    double rim = 2.2;     // largest width of the lit edge
    double line = 1.1;    // width of the contour
};
void FillForm(Canvas& canvas, Color base, const Shading& shading = {});

void SetColor(cairo_t* pen, Color color);
void Fill(cairo_t* pen, Color color);
void FillAndKeep(cairo_t* pen, Color color);  // keeps the path for further strokes
void Stroke(cairo_t* pen, double width, Color color);
void StrokeAndKeep(cairo_t* pen, double width, Color color);
struct Stop {
    double at;
    Color color;
};
void FillVertical(cairo_t* pen, double top, double bottom, const std::vector<Stop>& stops, bool keepPath = false);
void FillLinear(cairo_t* pen, Vector2 from, Vector2 to, const std::vector<Stop>& stops, bool keepPath = false);
void FillRadial(cairo_t* pen, double x, double y, double radius, const std::vector<Stop>& stops, bool keepPath = false);

void DrawPicture(cairo_t* pen, const Canvas& picture, const Rect& box, double alpha = 1);
void DrawGlow(cairo_t* pen, double x, double y, double radius, Color color);  // with additive blending
void DrawRays(cairo_t* pen, double x, double y, double radius, int count, double turn, Color near, Color far);
// Adds a blurred copy of `source` as light. Both canvases must have the same size.
void AddBloom(Canvas& canvas, const Canvas& source, double sigma, double alpha);
// Draws a label for contact sheets, starting at x on the base line. Returns its width.
double DrawLabel(cairo_t* pen, double x, double y, double size, const std::string& text, Color color = {1, 1, 1, .9f});
