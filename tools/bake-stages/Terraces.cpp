// Ledges, ramps and terraces. Each defines the line on which fighters walk.
#include <algorithm>

#include "tools/bake-stages/Thing.hpp"

static constexpr float rise = 100;  // height of a terrace, in hundredths of a metre

// Paints a block of masonry whose paved top is seen slightly from above. `line` is that top, from left to right.
static void PaintLifted(Easel& easel, const std::vector<Knot>& line) {
    cairo_t* pen = easel.pen;
    Color stone = easel.look.brick;
    std::vector<Knot> face = line, top;
    for (Knot& point : face) point.y += 8;
    for (const Knot& point : line) top.push_back({point.x, point.y - 18});
    for (size_t i = face.size(); i-- > 0;) top.push_back(face[i]);
    face.push_back({line.back().x, 14});
    face.push_back({line.front().x, 14});
    easel.Polygon(face, Mix(stone, ShadeOf(stone), .45f), {8, .8, .4, 2, 1.3});
    PaintUpon(pen, [&] {
        TracePolygon(pen, face), cairo_clip(pen);
        for (int row = 0; row < 4; row++)
            for (double x = line.front().x - 30 + row % 2 * 26; x < line.back().x; x += 54) {
                easel.Box({float(x + 2), float(14 - (row + 1) * 28), 50, 25}, 4,
                          Mix(stone, ShadeOf(stone), float(easel.chance.Between(.3, .65))), {4, .7, .4, 1.4, 1});
            }
    });
    easel.Polygon(top, Mix(stone, LightOf(stone), .2f), {4, .6, .6, 2, 1.3});
    for (size_t i = 0; i + 1 < line.size(); i++) {
        double dx = line[i + 1].x - line[i].x, dy = line[i + 1].y - line[i].y;
        int slabs = std::max(1, int(std::hypot(dx, dy) / 62));
        for (int k = 1; k < slabs; k++) {
            double x = line[i].x + dx * k / slabs, y = line[i].y + dy * k / slabs;
            cairo_move_to(pen, x, y - 17);
            cairo_line_to(pen, x - 3, y + 7);
            Stroke(pen, 1.8, InkOf(stone).WithAlpha(.7f));
        }
    }
}
static void PaintRamp(Easel& easel) {  // extends a little beyond its upper end, where a terrace follows
    if (easel.variant) PaintLifted(easel, {{-260, -rise}, {-200, -rise}, {200, 0}});
    else PaintLifted(easel, {{-200, 0}, {200, -rise}, {260, -rise}});
}
static void PaintTerrace(Easel& easel) { PaintLifted(easel, {{-260, -rise}, {260, -rise}}); }

static void PaintLedge(Easel& easel) {  // planks on posts; fighters can jump up through it
    Color wood = easel.look.wood;
    double half = easel.variant ? 210 : 140, top = -240;
    for (double side : {-1., 1.}) {
        easel.Tube({{side * (half - 26), 4, 9}, {side * (half - 26), top + 16, 8}}, Mix(wood, ShadeOf(wood), .4f),
                   {6, .9, .4, 1.8, 1.2});
        easel.Tube({{side * (half - 30), top + 86, 5}, {side * (half - 96), top + 20, 5}}, Mix(wood, ShadeOf(wood), .4f),
                   {4, .9, .4, 1.4, 1});
    }
    easel.Box({float(-half), float(top + 6), float(half * 2), 17}, 3, ShadeOf(wood), {5, .9, .4, 1.8, 1.2});
    for (double x = -half; x < half - 4; x += 28) {
        easel.Polygon({{x + 1, top + 9}, {x + 4, top - 15}, {x + 30, top - 15}, {x + 27, top + 9}},
                      Mix(wood, easel.chance.Is(.5) ? LightOf(wood) : ShadeOf(wood), float(easel.chance.Between(0, .2))),
                      {3, .6, .5, 1.6, 1});
    }
    // Worn bright by feet, so that the edge on which fighters walk is visible in any light.
    TraceBox(easel.shine.pen, {float(-half), float(top - 16), float(half * 2), 8}, 3);
    Fill(easel.shine.pen, Mix(LightOf(wood), Hex("fff2d8"), .6f).WithAlpha(.75f));
}

static std::vector<Vector2> RampLine(int kind) { return {{-2, float(kind)}, {2, float(1 - kind)}}; }
static std::vector<Vector2> TerraceLine(int) { return {{-2, 1}, {2, 1}}; }
static std::vector<Vector2> LedgeLine(int kind) {
    float half = kind ? 2.1f : 1.4f;
    return {{-half, 2.4f}, {half, 2.4f}};
}

const std::vector<Thing> terraces{
    {.name = "Ramp",
     .width = 4,
     .height = 1,
     .variants = 2,
     .paint = PaintRamp,
     .below = .2f,
     .walk = RampLine,
     .isJoined = true},
    {.name = "Terrace",
     .width = 4,
     .height = 1,
     .variants = 1,
     .paint = PaintTerrace,
     .below = .2f,
     .walk = TerraceLine,
     .isJoined = true},
    {.name = "Ledge", .width = 4.2f, .height = 2.4f, .variants = 2, .paint = PaintLedge, .walk = LedgeLine},
};
