/*
 * Draws smooth shapes with cairo, lights them from the upper left and saves the result as PNG. The
 * pen's current path links the steps: a trace function replaces it, then a fill or stroke function
 * uses it up, unless the function or its argument keeps it. FillForm combines most of this: it
 * turns the path into an opacity mask, and blurs shifted copies of that mask to find where shadow
 * and lit edge belong. Code that changes pixels directly brackets the work with Pixels and Touch,
 * so that cairo and memory agree. Bad colours, knots or files end the program with a message.
 */
#include "tools/art/Paint.hpp"

#include <fmt/core.h>
#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "engine/core/Content.hpp"

// Exits with status 1 without unwinding the stack, so locals of the callers are not destroyed.
// Callers rely on it not returning: Hex dereferences its optional right after the check.
[[noreturn]] static void Fail(const std::string& what) {
    std::fprintf(stderr, "%s\n", what.c_str());
    std::exit(1);
}

Color Hex(std::string_view text) {
    std::optional<Color> color = Color::FromText(text);
    if (!color) Fail("no colour: '" + std::string(text) + "'");
    return *color;
}

Color Mix(Color from, Color to, float share) {
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share), Lerp(from.a, to.a, share)};
}

// Multiplying darkens each channel by a different factor, blue the least, and the mix then pulls
// 15% towards a dark violet. White becomes about (.47, .39, .62).
Color ShadeOf(Color color) { return Mix(color * Color{.53f, .45f, .69f}, Color{.11f, .06f, .24f, color.a}, .15f); }
// The target takes the alpha of the input, so the mix changes the colour but not the opacity.
Color LightOf(Color color) { return Mix(color, Color{1, .96f, .80f, color.a}, .45f); }
// The half share of a fixed dark violet keeps the result off black: even black input gives about
// (.04, .02, .07).
Color InkOf(Color color) { return Mix(color * Color{.24f, .19f, .32f}, Color{.075f, .04f, .13f, color.a}, .5f); }

float Luminance(Color color) {
    // Undoes the sRGB curve, because the weights below apply to linear light. They add up to 1, so
    // white gives 1.
    auto linear = [](float value) { return value <= .03928f ? value / 12.92f : std::pow((value + .055f) / 1.055f, 2.4f); };
    return .2126f * linear(color.r) + .7152f * linear(color.g) + .0722f * linear(color.b);
}

// Both sides move, so the size shrinks by twice the inset. Negative values grow the box: -4 moves
// the corner out by 4 and adds 8 to the width.
Rect Inset(const Rect& box, float x, float y) { return {box.x + x, box.y + y, box.width - 2 * x, box.height - 2 * y}; }

// ---- canvases

static cairo_t* MakePen(cairo_surface_t* surface) {
    cairo_t* pen = cairo_create(surface);
    // Set once here, so that all strokes of a canvas get round ends and joints unless a caller
    // changes the pen.
    cairo_set_line_cap(pen, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
    return pen;
}

// The pen is made from the surface, so `surface` must stay declared before `pen` in the class.
// Cairo returns an error object rather than null when creation fails, so checking after both are
// made is early enough.
Canvas::Canvas(int width, int height, cairo_format_t format)
    : surface(cairo_image_surface_create(format, width, height)), pen(MakePen(surface)), width(width), height(height) {
    if (cairo_surface_status(surface) != CAIRO_STATUS_SUCCESS) Fail(fmt::format("no canvas of {} x {} pixels", width, height));
}

Canvas::Canvas(const std::string& pngFile)
    : surface(cairo_image_surface_create_from_png(pngFile.c_str())), pen(MakePen(surface)) {
    if (cairo_surface_status(surface) != CAIRO_STATUS_SUCCESS) Fail("cannot read " + pngFile);
    // The size is known only after loading, and is read once the status check has passed.
    width = cairo_image_surface_get_width(surface);
    height = cairo_image_surface_get_height(surface);
}

// Leaves null pointers behind, so that the destructor of the moved canvas releases nothing.
Canvas::Canvas(Canvas&& other) noexcept
    : surface(std::exchange(other.surface, nullptr)),
      pen(std::exchange(other.pen, nullptr)),
      width(other.width),
      height(other.height) {}

Canvas::~Canvas() {
    if (pen) cairo_destroy(pen);
    if (surface) cairo_surface_destroy(surface);
}

uint8_t* Canvas::Pixels() const {
    // Cairo may still hold back drawing; the flush completes it before the memory is read or
    // written.
    cairo_surface_flush(surface);
    return cairo_image_surface_get_data(surface);
}

// Converts cairo's premultiplied pixels to straight RGBA, and drops any padding at the row ends.
// Expects a canvas with four bytes per pixel.
static std::vector<uint8_t> StraightPixels(const Canvas& canvas) {
    std::vector<uint8_t> out(size_t(canvas.width) * canvas.height * 4);
    const uint8_t* in = canvas.Pixels();
    for (int y = 0; y < canvas.height; y++)
        for (int x = 0; x < canvas.width; x++) {
            const uint8_t* from = in + size_t(y) * canvas.Stride() + x * 4;
            uint8_t* to = &out[(size_t(y) * canvas.width + x) * 4];
            int alpha = from[3];
            // Avoids a division by zero. The pixel stays all zero, and BleedColor may give it a
            // colour later.
            if (!alpha) continue;
            // Index 2 - i swaps BGR to RGB. Adding half of alpha rounds to nearest: a stored 64 at
            // alpha 128 gives (16320 + 64) / 128 = 128. The limit catches channels that exceed
            // their alpha.
            for (int i = 0; i < 3; i++) to[i] = uint8_t(std::min(255, (from[2 - i] * 255 + alpha / 2) / alpha));
            to[3] = uint8_t(alpha);
        }
    return out;
}

// Gives transparent pixels the average colour of their visible neighbours, up to two pixels away.
static void BleedColor(std::vector<uint8_t>& pixels, int width, int height) {
    std::vector<uint8_t> isColored(size_t(width) * height);
    for (size_t i = 0; i < isColored.size(); i++) isColored[i] = pixels[i * 4 + 3] > 0;
    for (int pass = 0; pass < 2; pass++) {
        // Pixels filled in this pass count as coloured only in the next one. Marking them at once
        // would smear colours to the right and down, in the order of the loops.
        std::vector<size_t> filled;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) {
                size_t at = size_t(y) * width + x;
                if (isColored[at]) continue;
                int sum[3] = {}, count = 0;
                for (int ny = std::max(0, y - 1); ny <= std::min(height - 1, y + 1); ny++)
                    for (int nx = std::max(0, x - 1); nx <= std::min(width - 1, x + 1); nx++) {
                        size_t neighbour = size_t(ny) * width + nx;
                        if (!isColored[neighbour]) continue;
                        for (int i = 0; i < 3; i++) sum[i] += pixels[neighbour * 4 + i];
                        count++;
                    }
                // Without a coloured neighbour there is nothing to average; the second pass may
                // still reach this pixel.
                if (!count) continue;
                // Only the colour is written. Alpha stays 0, so the picture looks the same when
                // drawn unfiltered.
                for (int i = 0; i < 3; i++) pixels[at * 4 + i] = uint8_t(sum[i] / count);
                filled.push_back(at);
            }
        for (size_t at : filled) isColored[at] = 1;
    }
}

// Builds the PNG in memory, so that Save can compare two results before it writes a file.
// `filters` is the set of row filters from which libpng may choose.
static std::string Encode(const std::vector<uint8_t>& pixels, int width, int height, int filters) {
    std::string bytes;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    auto append = [](png_structp png, png_bytep from, size_t count) {
        static_cast<std::string*>(png_get_io_ptr(png))->append(reinterpret_cast<char*>(from), count);
    };
    // Hands `bytes` to libpng as the pointer that the callback gets back; the string must outlive
    // the writing.
    png_set_write_fn(png, &bytes, append, nullptr);
    png_set_IHDR(png, info, width, height, 8, PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                 PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, 6);
    png_set_filter(png, PNG_FILTER_TYPE_BASE, filters);
    png_write_info(png, info);
    for (int y = 0; y < height; y++) png_write_row(png, &pixels[size_t(y) * width * 4]);
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    return bytes;
}

void Canvas::Save(const std::string& pngFile) const {
    std::vector<uint8_t> pixels = StraightPixels(*this);
    // Has to follow the conversion to straight alpha: premultiplied pixels with alpha 0 have no
    // room for a colour.
    BleedColor(pixels, width, height);
    // Tries both, since filters make a PNG of shaded colours smaller, but one of flat colours larger.
    std::string flat = Encode(pixels, width, height, PNG_FILTER_NONE), shaded = Encode(pixels, width, height, PNG_ALL_FILTERS);
    if (!WriteFile(pngFile, flat.size() < shaded.size() ? flat : shaded)) Fail("cannot write " + pngFile);
}

// Box blur along one line: the average of 2 * radius + 1 samples. It processes `lanes` lines at once: neighbouring bytes for
// columns, or the channels of a pixel for rows.
static void BlurLine(const uint8_t* from, uint8_t* to, int count, int step, int lanes, int radius, std::vector<int>& sums) {
    // Positions beyond either end repeat the outermost sample, so a uniform line stays uniform up
    // to its ends.
    auto sample = [&](int i) { return from + ptrdiff_t(std::clamp(i, 0, count - 1)) * step; };
    int width = 2 * radius + 1;
    float share = 1.f / float(width);
    std::fill(sums.begin(), sums.begin() + lanes, 0);
    // Fills the window for the first output, centred on position 0. From there on each step adds
    // one sample and removes one, so the cost does not grow with the radius.
    for (int i = -radius; i <= radius; i++) {
        const uint8_t* line = sample(i);
        for (int k = 0; k < lanes; k++) sums[k] += line[k];
    }
    for (int i = 0; i < count; i++) {
        uint8_t* out = to + ptrdiff_t(i) * step;
        const uint8_t *enters = sample(i + radius + 1), *leaves = sample(i - radius);
        for (int k = 0; k < lanes; k++) {
            out[k] = uint8_t(float(sums[k]) * share + .5f);
            sums[k] += enters[k] - leaves[k];
        }
    }
}

// Three box blurs approximate a gaussian blur, and take the same time for any width.
void Blur(Canvas& canvas, double sigma) {
    // Too small to show, so the pixels stay untouched.
    if (sigma < .3) return;
    // Rounds sigma to whole pixels, but to no less than 1: .4 gives 1, and 2.6 gives 3.
    int radius = std::max(1, int(sigma + .5)), channels = canvas.Channels(), stride = canvas.Stride();
    uint8_t* pixels = canvas.Pixels();
    // Rows are blurred into the copy and columns back into the canvas, so neither step overwrites
    // its own input, and each pass ends with its result in `pixels`.
    std::vector<uint8_t> copy(size_t(stride) * canvas.height);
    // One sum per byte of a row is enough for the column step, which handles a whole row of bytes
    // at a time.
    std::vector<int> sums(stride);
    for (int pass = 0; pass < 3; pass++) {
        for (int y = 0; y < canvas.height; y++)
            BlurLine(pixels + size_t(y) * stride, &copy[size_t(y) * stride], canvas.width, channels, channels, radius, sums);
        BlurLine(copy.data(), pixels, canvas.height, stride, canvas.width * channels, radius, sums);
    }
    canvas.Touch();
}

// ---- shapes

std::vector<Knot> ParseKnots(std::string_view text) {
    std::vector<Knot> knots;
    // strtod needs a terminating zero, which a string_view does not promise.
    std::string copy(text);
    const char* at = copy.c_str();
    // Skips blanks before each knot; the loop ends at the terminating zero, so empty text gives no
    // knots.
    while (*(at += std::strspn(at, " \t"))) {
        Knot knot{};
        char* end = nullptr;
        knot.x = std::strtod(at, &end);
        if (end == at || *end != ',') Fail("expected x,y in: " + copy);
        // Moves `at` to the start of y, so that the next check can tell whether a number was found
        // there.
        knot.y = std::strtod(at = end + 1, &end);
        if (end == at) Fail("expected x,y in: " + copy);
        if (*end == ',') knot.size = std::strtod(end + 1, &end);
        // The size is optional and comes before the mark: "3,4,2!" gives x 3, y 4, size 2 and a
        // corner. Adding the bool below steps over the mark.
        knot.corner = *end == '!';
        at = end + knot.corner;
        // A knot must end at a blank or at the end of the text, so "1,2x" is an error.
        if (*at && *at != ' ' && *at != '\t') Fail("expected x,y in: " + copy);
        knots.push_back(knot);
    }
    return knots;
}

// Passes through all knots, as a Catmull-Rom spline written as Bezier curves. A closed ring takes
// its neighbours from the other end of the list, while an open one repeats its end knots.
void TraceRing(cairo_t* pen, const std::vector<Knot>& knots, bool closed) {
    int count = int(knots.size());
    auto at = [&](int i) { return closed ? knots[(i + count) % count] : knots[std::clamp(i, 0, count - 1)]; };
    cairo_new_path(pen);
    // Must come before the first call of `at`, which would divide by a count of zero.
    if (knots.empty()) return;
    cairo_move_to(pen, knots[0].x, knots[0].y);
    for (int i = 0; i < (closed ? count : count - 1); i++) {
        Knot before = at(i - 1), from = at(i), to = at(i + 1), after = at(i + 2);
        // A corner gets handles of length zero, so the curve may change direction there. Otherwise
        // a handle is a sixth of the way between the two neighbours: with neighbours (0,0) and
        // (12,6), the knot (6,0) has its leaving handle at (8,1).
        double leave = from.corner ? 0 : 1 / 6., arrive = to.corner ? 0 : 1 / 6.;
        cairo_curve_to(pen, from.x + (to.x - before.x) * leave, from.y + (to.y - before.y) * leave,
                       to.x - (after.x - from.x) * arrive, to.y - (after.y - from.y) * arrive, to.x, to.y);
    }
    if (closed) cairo_close_path(pen);
}

// Samples a Catmull-Rom spline through position and radius alike. The `corner` marks have no
// effect here.
static std::vector<Knot> SmoothChain(const std::vector<Knot>& knots) {
    constexpr int steps = 8;
    int count = int(knots.size());
    auto at = [&](int i) { return knots[std::clamp(i, 0, count - 1)]; };
    // Gives b at t = 0 and c at t = 1; a and d only shape the way between them.
    auto spline = [](double a, double b, double c, double d, double t) {
        return .5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    };
    std::vector<Knot> chain;
    for (int i = 0; i < count - 1; i++)
        for (int step = 0; step < steps + (i == count - 2); step++) {
            Knot a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
            double t = double(step) / steps;
            // The spline can swing below zero near a thin end, so the radius is kept at .05 or
            // more.
            chain.push_back({spline(a.x, b.x, c.x, d.x, t), spline(a.y, b.y, c.y, d.y, t),
                             std::max(.05, spline(a.size, b.size, c.size, d.size, t))});
        }
    return chain;
}

// Outlines the tube as one path: along one side, around the end, back along the other side and
// around the start. Needs at least one knot; a single one has no direction and becomes a circle.
void TraceTube(cairo_t* pen, const std::vector<Knot>& knots) {
    if (knots.size() == 1) return TraceCircle(pen, knots[0].x, knots[0].y, knots[0].size);
    std::vector<Knot> chain = SmoothChain(knots);
    int last = int(chain.size()) - 1;
    auto heading = [&](int i) {
        // Takes the direction from the point before to the point after, which turns the sides
        // gradually. At the ends the point itself replaces the absent neighbour.
        Knot from = chain[std::max(0, i - 1)], to = chain[std::min(last, i + 1)];
        return std::atan2(to.y - from.y, to.x - from.x);
    };
    auto side = [&](int i, double turn) {
        double angle = heading(i) + turn;
        cairo_line_to(pen, chain[i].x + chain[i].size * std::cos(angle), chain[i].y + chain[i].size * std::sin(angle));
    };
    auto cap = [&](int i, double turn) {
        double angle = heading(i) + turn;
        // Runs through decreasing angles, so the half circle bulges away from the tube. For a tube
        // heading right, the end cap goes from 90 degrees through 0 to -90; cairo_arc would go
        // round the inner side.
        cairo_arc_negative(pen, chain[i].x, chain[i].y, chain[i].size, angle, angle - M_PI);
    };
    cairo_new_path(pen);
    for (int i = 0; i <= last; i++) side(i, M_PI / 2);
    cap(last, M_PI / 2);
    for (int i = last; i >= 0; i--) side(i, -M_PI / 2);
    cap(0, -M_PI / 2);
    cairo_close_path(pen);
}

// Draws a unit circle under a stretched matrix. Both radii must differ from zero, since cairo
// rejects a scale of 0 and puts the pen in an error state.
void TraceOval(cairo_t* pen, double x, double y, double radiusX, double radiusY, double degrees) {
    cairo_matrix_t before;
    cairo_get_matrix(pen, &before);
    cairo_new_path(pen);
    cairo_translate(pen, x, y);
    cairo_rotate(pen, degrees * M_PI / 180);
    cairo_scale(pen, radiusX, radiusY);
    cairo_arc(pen, 0, 0, 1, 0, 2 * M_PI);
    cairo_close_path(pen);
    // The path keeps its shape when the matrix goes back, and a later stroke gets an even width
    // instead of a stretched one.
    cairo_set_matrix(pen, &before);
}

void TraceBox(cairo_t* pen, const Rect& box, double radius) {
    // Limits the radius to half the shorter side, so that the corners cannot overlap: a box of 10
    // x 4 with radius 3 uses 2.
    radius = std::min({radius, box.width / 2., box.height / 2.});
    double right = box.x + box.width, bottom = box.y + box.height;
    cairo_new_path(pen);
    // The straight sides need no calls of their own, since cairo_arc draws a line from the current
    // point to the start of its arc.
    cairo_arc(pen, right - radius, box.y + radius, radius, -M_PI / 2, 0);
    cairo_arc(pen, right - radius, bottom - radius, radius, 0, M_PI / 2);
    cairo_arc(pen, box.x + radius, bottom - radius, radius, M_PI / 2, M_PI);
    cairo_arc(pen, box.x + radius, box.y + radius, radius, M_PI, 1.5 * M_PI);
    cairo_close_path(pen);
}

// ---- light

namespace {
// One tint for TintUncovered. `from` and `to` must differ, because the opacity is divided by their
// distance. FillForm lists the values in this order.
struct Edge {
    double x, y, softness;  // offset and blur of the mask, in pixels
    double from, to;        // opacity range; a narrow one gives a sharp edge
    Color tint;
};
}

// The basis of the lighting: tints the part of a shape that its own mask, shifted and blurred, no longer covers. Shifting
// towards the light gives the shadow, shifting away from it gives the lit edge.
static void TintUncovered(const Canvas& canvas, const Canvas& mask, Vector2 corner, const Edge& edge) {
    Canvas pushed(mask.width, mask.height, CAIRO_FORMAT_A8);
    cairo_set_source_surface(pushed.pen, mask.surface, edge.x, edge.y);
    cairo_paint(pushed.pen);
    Blur(pushed, edge.softness);
    uint8_t* out = pushed.Pixels();
    const uint8_t* in = mask.Pixels();
    // The opacity curve depends on a single byte, so it is worked out once for 256 values instead
    // of for every pixel.
    uint8_t share[256];
    for (int i = 0; i < 256; i++) {
        // Turns coverage into its opposite and stretches the range `from` to `to` over 0 to 1; the
        // next line eases both ends. With .45 to .61, coverage 128 leaves .498 uncovered, so t is
        // .30 and the share 55 of 255.
        double t = std::clamp(((255 - i) / 255. - edge.from) / (edge.to - edge.from), 0., 1.);
        share[i] = uint8_t(255 * t * t * (3 - 2 * t) + .5);
    }
    // Multiplying by the unshifted mask keeps the tint inside the shape. Both canvases have the
    // same size and format, hence the same stride.
    for (int i = 0; i < pushed.Stride() * pushed.height; i++) out[i] = uint8_t(in[i] * share[out[i]] / 255);
    pushed.Touch();
    cairo_save(canvas.pen);
    // `corner` is in pixels of the canvas, so the caller's matrix must not apply; the restore
    // brings it back along with the old source.
    cairo_identity_matrix(canvas.pen);
    SetColor(canvas.pen, edge.tint);
    cairo_mask_surface(canvas.pen, pushed.surface, corner.x, corner.y);
    cairo_restore(canvas.pen);
}

// Measures the path in pixels and rounds outwards to whole ones: 2.3 to 7.1 gives start 2 and
// width 6. Whole pixels let a mask made from this box line up with the canvas. Saving and
// restoring the pen does not touch its path.
static Rect PixelExtents(cairo_t* pen) {
    double left, top, right, bottom;
    cairo_save(pen);
    cairo_identity_matrix(pen);
    cairo_path_extents(pen, &left, &top, &right, &bottom);
    cairo_restore(pen);
    left = std::floor(left);
    top = std::floor(top);
    return {float(left), float(top), float(std::ceil(right) - left), float(std::ceil(bottom) - top)};
}

void FillForm(Canvas& canvas, Color base, const Shading& shading) {
    cairo_t* pen = canvas.pen;
    cairo_matrix_t matrix;
    cairo_get_matrix(pen, &matrix);
    // Pixels per unit, taken from the x axis of the matrix. Shadow offsets and blurs need it,
    // because TintUncovered works in pixels while Shading is in units of the pen.
    double scale = std::hypot(matrix.xx, matrix.yx), depth = shading.depth;
    double left, top, right, bottom;
    cairo_path_extents(pen, &left, &top, &right, &bottom);
    // The negative inset adds 4 pixels on each side around the shape.
    Rect pixels = Inset(PixelExtents(pen), -4);
    // The gradient fill below clears the pen's path, but the contour needs it again. The copy is
    // in the pen's units, so it must be appended under the same scale and rotation.
    cairo_path_t* path = cairo_copy_path(pen);

    Canvas mask(int(pixels.width), int(pixels.height), CAIRO_FORMAT_A8);
    // Same matrix, but with the corner of the box as origin, so the mask matches the canvas pixel
    // for pixel.
    cairo_matrix_t moved = matrix;
    moved.x0 -= pixels.x;
    moved.y0 -= pixels.y;
    cairo_set_matrix(mask.pen, &moved);
    cairo_append_path(mask.pen, path);
    cairo_fill(mask.pen);

    // The default depth of 7 gives .336; from about 7.9 on, the limit of .38 holds.
    float round = float(std::min(.38, depth * .048));  // flat shapes such as faces get little shading
    FillLinear(pen, Vector2(float(left), float(top)), Vector2(float(left + (right - left) * .3), float(bottom)),
               {{0, Mix(base, LightOf(base), round)}, {.45, base}, {1, Mix(base, ShadeOf(base), round)}});
    // Points up and to the left, with a length of almost 1. The rim shrinks with the depth: at
    // depth 7 it is 2.1, just under the default limit of 2.2.
    double lightX = -.52 * scale, lightY = -.85 * scale, rim = std::min(shading.rim, depth * .3);
    Color shade = ShadeOf(base), light = LightOf(base);
    Vector2 corner(pixels.x, pixels.y);
    // The wide blur and broad range make the soft shadow.
    TintUncovered(canvas, mask, corner,
                  {lightX * depth, lightY * depth, depth * .85 * scale, .1, .95, shade.WithAlpha(float(shading.shadow * .62))});
    // The same shift with less blur and a narrow range adds the sharp shadow on top.
    TintUncovered(canvas, mask, corner,
                  {lightX * depth, lightY * depth, depth * .25 * scale, .45, .61, shade.WithAlpha(float(shading.shadow * .72))});
    // The opposite shift uncovers the side facing the light.
    TintUncovered(canvas, mask, corner,
                  {-lightX * rim, -lightY * rim, rim * .4 * scale, .45, .75, light.WithAlpha(float(shading.light))});
    // Comes last, so that the tints do not cover the contour. The pen's path is empty afterwards,
    // with or without a line.
    if (shading.line > 0) {
        cairo_append_path(pen, path);
        Stroke(pen, shading.line, InkOf(base).WithAlpha(.8f));
    }
    cairo_path_destroy(path);
}

// ---- common strokes

void SetColor(cairo_t* pen, Color color) { cairo_set_source_rgba(pen, color.r, color.g, color.b, color.a); }

void FillAndKeep(cairo_t* pen, Color color) {
    SetColor(pen, color);
    cairo_fill_preserve(pen);
}
void Fill(cairo_t* pen, Color color) {
    FillAndKeep(pen, color);
    // Drops the path that the fill preserved, so that it does not become part of the next shape.
    cairo_new_path(pen);
}

void StrokeAndKeep(cairo_t* pen, double width, Color color) {
    SetColor(pen, color);
    cairo_set_line_width(pen, width);
    cairo_stroke_preserve(pen);
}
void Stroke(cairo_t* pen, double width, Color color) {
    StrokeAndKeep(pen, width, color);
    cairo_new_path(pen);
}

// Takes over the gradient and releases it; callers must not use it again. The pen holds its own
// reference for as long as it is the source.
static void FillGradient(cairo_t* pen, cairo_pattern_t* gradient, const std::vector<Stop>& stops, bool keepPath) {
    for (const Stop& stop : stops)
        cairo_pattern_add_color_stop_rgba(gradient, stop.at, stop.color.r, stop.color.g, stop.color.b, stop.color.a);
    cairo_set_source(pen, gradient);
    keepPath ? cairo_fill_preserve(pen) : cairo_fill(pen);
    cairo_pattern_destroy(gradient);
}
void FillVertical(cairo_t* pen, double top, double bottom, const std::vector<Stop>& stops, bool keepPath) {
    FillGradient(pen, cairo_pattern_create_linear(0, top, 0, bottom), stops, keepPath);
}
void FillLinear(cairo_t* pen, Vector2 from, Vector2 to, const std::vector<Stop>& stops, bool keepPath) {
    FillGradient(pen, cairo_pattern_create_linear(from.x, from.y, to.x, to.y), stops, keepPath);
}
void FillRadial(cairo_t* pen, double x, double y, double radius, const std::vector<Stop>& stops, bool keepPath) {
    // The inner circle has radius 0, so stop 0 is the centre and stop 1 the rim.
    FillGradient(pen, cairo_pattern_create_radial(x, y, 0, x, y, radius), stops, keepPath);
}

void DrawPicture(cairo_t* pen, const Canvas& picture, const Rect& box, double alpha) {
    cairo_save(pen);
    cairo_translate(pen, box.x, box.y);
    // Maps the pixels of the picture onto the box, stretching each axis separately: 64 pixels in a
    // box 32 wide give a scale of .5.
    cairo_scale(pen, box.width / picture.width, box.height / picture.height);
    cairo_set_source_surface(pen, picture.surface, 0, 0);
    // The filter belongs to the current source, so it must be set after the source.
    cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_GOOD);
    cairo_paint_with_alpha(pen, alpha);
    cairo_restore(pen);
}

void DrawGlow(cairo_t* pen, double x, double y, double radius, Color color) {
    std::vector<Stop> stops;
    // Cairo blends linearly between stops, so nine of them imitate a curve that falls off quickly:
    // half way out about 22% of the opacity is left, and none at the rim.
    for (int i = 0; i <= 8; i++) stops.push_back({i / 8., color.WithAlpha(color.a * float(std::pow(1 - i / 8., 2.2)))});
    cairo_save(pen);
    // Screen can only brighten what is below, and levels off at white.
    cairo_set_operator(pen, CAIRO_OPERATOR_SCREEN);
    TraceCircle(pen, x, y, radius);
    FillRadial(pen, x, y, radius, stops);
    cairo_restore(pen);
}

void DrawRays(cairo_t* pen, double x, double y, double radius, int count, double turn, Color near, Color far) {
    cairo_new_path(pen);
    for (int i = 0; i < count; i++) {
        // Each ray fills half of its share of the circle: with 12 rays, 15 degrees of ray and then
        // 15 degrees of gap. `turn` is in radians.
        double from = turn + i * 2 * M_PI / count, to = from + M_PI / count;
        cairo_move_to(pen, x, y);
        cairo_line_to(pen, x + radius * std::cos(from), y + radius * std::sin(from));
        cairo_line_to(pen, x + radius * std::cos(to), y + radius * std::sin(to));
        cairo_close_path(pen);
    }
    // All rays lie in one path and are filled together. The last stop has no opacity, so they fade
    // out towards the radius.
    FillRadial(pen, x, y, radius, {{0, near}, {.45, Mix(near, far, .75f)}, {1, far.WithAlpha(0)}});
}

void AddBloom(Canvas& canvas, const Canvas& source, double sigma, double alpha) {
    // Blurs a copy, so that `source` stays as it is.
    Canvas light(source.width, source.height);
    cairo_set_source_surface(light.pen, source.surface, 0, 0);
    cairo_paint(light.pen);
    Blur(light, sigma);
    cairo_save(canvas.pen);
    // Ignores the caller's matrix, so that both pictures line up pixel for pixel.
    cairo_identity_matrix(canvas.pen);
    cairo_set_operator(canvas.pen, CAIRO_OPERATOR_SCREEN);
    cairo_set_source_surface(canvas.pen, light.surface, 0, 0);
    cairo_paint_with_alpha(canvas.pen, alpha);
    cairo_restore(canvas.pen);
}

double DrawLabel(cairo_t* pen, double x, double y, double size, const std::string& text, Color color) {
    cairo_select_font_face(pen, "Open Sans", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(pen, size);
    SetColor(pen, color);
    cairo_move_to(pen, x, y);
    cairo_show_text(pen, text.c_str());
    // Showing text leaves a current point behind its end, which would otherwise start the next
    // path.
    cairo_new_path(pen);
    cairo_text_extents_t extents;
    cairo_text_extents(pen, text.c_str(), &extents);
    // The advance, unlike the width of the ink, includes spaces at the end, so the next label can
    // start right there.
    return extents.x_advance;
}
