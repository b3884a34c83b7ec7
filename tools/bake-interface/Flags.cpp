/*
 * Reads flags from a text file and paints them. The constructor splits each line into a code and
 * its parts, written as kind:colours,numbers, and stores them under the code. It insists on a
 * known kind and at least one colour, and pads missing numbers with 0, so DrawPart can index them
 * unchecked. Draw paints the parts in the order of the text, clipped to a rounded cloth, and adds
 * frame and light.
 */
#include "tools/bake-interface/Flags.hpp"

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <sstream>

#include "engine/core/Content.hpp"

static constexpr double wide = 60, high = 40;            // size of the cloth, in the units of the file
static constexpr int pixelsWide = 104, pixelsHigh = 72;  // size of the picture, including its frame

// The elements of flags, with how many numbers each reads; those that the text leaves out are 0.
static const std::map<std::string, int> parts{{"h", 0},    {"v", 0},     {"disc", 3},  {"star", 4},    {"sun", 4},
                                              {"ring", 4}, {"moon", 4},  {"cross", 2}, {"saltire", 1}, {"triangle", 1},
                                              {"bar", 4},  {"rhomb", 4}, {"poly", 0},  {"slant", 3}};

Flags::Flags(const std::string& file) {
    // A file that cannot be read counts as empty and yields no flags.
    std::istringstream text(ReadFile(file).value_or(""));
    int number = 0;
    for (std::string line; std::getline(text, line);) {
        number++;
        std::istringstream words(line);
        std::string code, word;
        if (!(words >> code) || code[0] == '#') continue;
        while (words >> word) {
            size_t colon = word.find(':');
            Part part{word.substr(0, colon), {}, {}};
            std::istringstream values(colon == std::string::npos ? "" : word.substr(colon + 1));
            for (std::string value; std::getline(values, value, ',');) {
                // Six hexadecimal digits in lower case are a colour, but only before the first
                // number: disc:d80000,30,20,12 gives one colour and three numbers.
                if (part.numbers.empty() && value.size() == 6 && value.find_first_not_of("0123456789abcdef") == std::string::npos)
                    part.colors.push_back(value);
                else part.numbers.push_back(std::strtod(value.c_str(), nullptr));
            }
            auto known = parts.find(part.kind);
            if (known == parts.end() || part.colors.empty()) {
                std::fprintf(stderr, "%s:%d: cannot read '%s'\n", file.c_str(), number, word.c_str());
                std::exit(1);
            }
            // star:ffffff,10,10,5 gets a fourth number 0 and so stands upright. Surplus numbers
            // stay.
            if (int(part.numbers.size()) < known->second) part.numbers.resize(known->second);
            // A code that occurs on a second line adds its parts to those of the first.
            flags[code].push_back(std::move(part));
        }
    }
}

std::vector<std::string> Flags::Codes() const {
    std::vector<std::string> codes;
    for (const auto& [code, parts] : flags) codes.push_back(code);
    return codes;
}

// Corners alternate between the radius and its inner fraction, beginning at the top; positive
// degrees turn clockwise. Five points make ten corners, 36 degrees apart.
static void TraceStar(cairo_t* pen, double x, double y, double radius, int points, double inner, double degrees) {
    cairo_new_path(pen);
    for (int i = 0; i < points * 2; i++) {
        double angle = i * M_PI / points - M_PI / 2 + degrees * M_PI / 180, far = i % 2 ? radius * inner : radius;
        cairo_line_to(pen, x + far * std::cos(angle), y + far * std::sin(angle));
    }
    cairo_close_path(pen);
}

void Flags::DrawPart(cairo_t* pen, const Part& part) {
    const std::string& kind = part.kind;
    const std::vector<double>& n = part.numbers;
    Color color = Hex(part.colors[0]);
    auto fillBar = [&](double x, double y, double width, double height, Color with) {
        cairo_rectangle(pen, x, y, width, height);
        Fill(pen, with);
    };
    if (kind == "h" || kind == "v") {  // stripes; the numbers are their relative widths
        double sum = 0, at = 0;
        // Stripes without a number have width 1: three colours with the numbers 1,2 share the
        // height as 10, 20 and 10.
        auto share = [&](size_t i) { return i < n.size() ? n[i] : 1; };
        for (size_t i = 0; i < part.colors.size(); i++) sum += share(i);
        for (size_t i = 0; i < part.colors.size(); i++) {
            double length = share(i) / sum;
            // Each stripe reaches to the far edge and the next one covers the rest, so the
            // background cannot shine through at the seams.
            if (kind == "h") fillBar(0, at * high, wide, high - at * high, Hex(part.colors[i]));
            else fillBar(at * wide, 0, wide - at * wide, high, Hex(part.colors[i]));
            at += length;
        }
    } else if (kind == "disc") {
        TraceCircle(pen, n[0], n[1], n[2]);
        Fill(pen, color);
    } else if (kind == "ring") {
        TraceCircle(pen, n[0], n[1], n[2]);
        Stroke(pen, n[3], color);
    } else if (kind == "star") {
        TraceStar(pen, n[0], n[1], n[2], 5, .39, n[3]);
        Fill(pen, color);
    } else if (kind == "sun") {
        TraceStar(pen, n[0], n[1], n[2], int(n[3]), .62, 0);
        Fill(pen, color);
    } else if (kind == "moon") {  // middle, radius, offset of the cut-out
        // The group limits the cut-out to the disc; without it, clearing would also remove the
        // cloth below. Popping it brings back the previous operator.
        cairo_push_group(pen);
        TraceCircle(pen, n[0], n[1], n[2]);
        Fill(pen, color);
        cairo_set_operator(pen, CAIRO_OPERATOR_CLEAR);
        TraceCircle(pen, n[0] + n[3], n[1], n[2] * .82);
        cairo_fill(pen);
        cairo_pop_group_to_source(pen);
        cairo_paint(pen);
    } else if (kind == "cross") {  // width, position of the vertical bar
        fillBar(0, high / 2 - n[0] / 2, wide, n[0], color);
        fillBar(n[1] - n[0] / 2, 0, n[0], high, color);
    } else if (kind == "saltire" || kind == "slant") {  // width; slant: one bar, with start and end height
        bool isSlant = kind == "slant";
        // Square caps extend the bars beyond their ends, so that they fill the corners; the clip
        // cuts off the surplus.
        cairo_set_line_cap(pen, CAIRO_LINE_CAP_SQUARE);
        cairo_move_to(pen, 0, isSlant ? n[1] : 0);
        cairo_line_to(pen, wide, isSlant ? n[2] : high);
        if (!isSlant) {
            cairo_move_to(pen, 0, high);
            cairo_line_to(pen, wide, 0);
        }
        Stroke(pen, n[0], color);
    } else if (kind == "triangle") {  // on the left side; its width
        TraceRing(pen, {{0, 0, 0, true}, {n[0], high / 2, 0, true}, {0, high, 0, true}});
        Fill(pen, color);
    } else if (kind == "bar") fillBar(n[0], n[1], n[2], n[3], color);
    else if (kind == "rhomb") {  // middle, half width, half height
        TraceRing(pen,
                  {{n[0] - n[2], n[1], 0, true},
                   {n[0], n[1] - n[3], 0, true},
                   {n[0] + n[2], n[1], 0, true},
                   {n[0], n[1] + n[3], 0, true}});
        Fill(pen, color);
    } else if (kind == "poly") {
        std::vector<Knot> corners;
        // A last number without a partner is ignored.
        for (size_t i = 0; i + 1 < n.size(); i += 2) corners.push_back({n[i], n[i + 1], 0, true});
        TraceRing(pen, corners);
        Fill(pen, color);
    }
}

Canvas Flags::Draw(const std::string& code) const {
    Canvas canvas(pixelsWide, pixelsHigh);
    cairo_t* pen = canvas.pen;
    Rect frame{0, 0, pixelsWide, pixelsHigh};
    TraceBox(pen, frame, 12);
    Fill(pen, Hex("170d2b"));
    cairo_save(pen);
    TraceBox(pen, Inset(frame, 4), 8);
    cairo_clip(pen);
    cairo_translate(pen, 4, 4);
    // Both factors are 1.6, from 96 / 60 and 64 / 40, so circles stay round. Changing one size
    // alone would distort them.
    cairo_scale(pen, (pixelsWide - 8) / wide, (pixelsHigh - 8) / high);
    // `at` throws if the code has no flag.
    for (const Part& part : flags.at(code)) DrawPart(pen, part);
    // Ends both the clip and the scaling; what follows counts in pixels.
    cairo_restore(pen);
    // Light falls on the cloth from above.
    TraceBox(pen, Inset(frame, 4), 8);
    FillVertical(pen, 4, pixelsHigh - 4,
                 {{0, {1, 1, 1, .28f}}, {.45, {1, 1, 1, .04f}}, {.5, {.1f, .04f, .2f, .04f}}, {1, {.1f, .04f, .2f, .3f}}});
    TraceBox(pen, Inset(frame, 5.5f), 6.5);
    Stroke(pen, 2, {1, 1, 1, .3f});
    return canvas;
}
