// Floors. They are seen slightly from above, so the far edge is higher than the fighters' feet, which are at 0.
#include <algorithm>

#include "tools/bake-stages/Foliage.hpp"
#include "tools/bake-stages/Strip.hpp"
#include "tools/bake-stages/Thing.hpp"

// Both are heights in the picture: floors start 26 units above the feet and end 560 below them.
static constexpr double farEdge = -26, depth = 560;

// The box runs from -.2 to 1.2 lengths, so that the colour goes on past both ends of the strip.
// Stops are shares of the whole height: .2 lies at y 91.
static void PaintFloor(Easel& easel, double length, const std::vector<Stop>& stops) {
    TraceBox(easel.pen, {float(-length * .2), float(farEdge), float(length * 1.4), float(depth - farEdge)});
    FillVertical(easel.pen, farEdge, depth, stops);
}

// Returns the upper edge of a row of stones. Rows get taller towards the viewer.
static double RowAt(int row) { return farEdge + 4 + row * row * 7.5 + row * 19; }

// Lays eight rows, the last starting at y 478.5. The floor painted before shows in the gaps and
// serves as the joints, so PaintFloor has to come first.
static void PaintStones(Easel& easel, double length, Color stone, double roundness, double unevenness) {
    cairo_t* pen = easel.pen;
    for (int row = 0; RowAt(row) < depth; row++) {
        double top = RowAt(row), height = RowAt(row + 1) - top - 3.4, middle = 78 + row * 22;
        // Stones get wider with each row, so there are fewer of them: at a length of 900, row 0
        // has 11 and row 7 has 4 stones.
        int count = std::max(4, int(length / middle));
        // Holds the running sum of random widths, with one more entry than there are stones.
        // Dividing length by the last entry makes the row exactly one length long, so its last
        // stone ends where its first one begins again.
        std::vector<double> ends{0};
        for (int i = 0; i < count; i++) ends.push_back(ends.back() + easel.chance.Between(.7, 1.3));
        double shift = easel.chance.Between(0, middle), scale = length / ends.back();
        for (int i = 0; i < count; i++) {
            // Taking 1.8 from each side leaves joints of 3.6. The radius stops at half the height,
            // as the corner points of the ring would otherwise pass each other.
            double left = ends[i] * scale + shift + 1.8, right = ends[i + 1] * scale + shift - 1.8,
                   radius = std::min(height * .5, 3 + roundness * (3 + row));
            Color tone = Mix(stone, easel.chance.Is(.5) ? ShadeOf(stone) : LightOf(stone), float(easel.chance.Between(0, .16)));
            // Nearer rows are darker, by .12 per row: row 3 is mixed by .36, and from row 6 on the
            // limit of .7 holds.
            tone = Mix(tone, ShadeOf(ShadeOf(stone)), float(std::min(.7, row * .12)));
            // Decided outside the lambda, so that the answer is the same however often PaintAround
            // calls it.
            bool isCracked = easel.chance.Is(.14);
            PaintAround(easel, length, [&] {
                auto off = [&] { return easel.chance.Between(-unevenness, unevenness) * (1 + row * .35); };
                // Each corner is made of two points, one on either edge, and the ring runs
                // clockwise from the top left. Every point is moved only across its own edge, by
                // an amount that grows with the row.
                easel.Ring({{left + radius, top + off()},
                            {right - radius, top + off()},
                            {right + off(), top + radius},
                            {right + off(), top + height - radius},
                            {right - radius, top + height + off()},
                            {left + radius, top + height + off()},
                            {left + off(), top + height - radius},
                            {left + off(), top + radius}},
                           tone, {3.5 + row * .7, .7, .42, 1.6, 1});
                if (!isCracked) return;
                // The crack starts at 60% of the width, goes right and then back left, and ends
                // 70% of the height further down.
                double x = left + (right - left) * .6;
                cairo_move_to(pen, x, top + 2);
                cairo_rel_line_to(pen, 5, height * .4);
                cairo_rel_line_to(pen, -7, height * .3);
                Stroke(pen, 1.5, InkOf(stone).WithAlpha(.5f));
            });
        }
    }
}

// Traces a flat patch with an irregular edge.
static void TracePatch(Easel& easel, double x, double y, double half, double high) {
    // Fourteen steps of a seventh of pi make one full turn. One reach serves both axes, and at 1.1
    // the rim passes the given half width by a tenth.
    std::vector<Knot> rim;
    for (int i = 0; i < 14; i++) {
        double angle = i * M_PI / 7, reach = easel.chance.Between(.72, 1.1);
        rim.push_back({x + std::cos(angle) * half * reach, y + std::sin(angle) * high * reach});
    }
    TraceRing(easel.pen, rim);
}
static void PaintPuddle(Easel& easel, double x, double y, double half) {
    const StageLook& look = easel.look;
    Color deep = Mix(ShadeOf(look.water), ShadeOf(ShadeOf(look.brick)), .5f);
    double high = half * .15;
    TracePatch(easel, x, y, half, high);
    // The stroke comes before the fill, which covers its inner half, so that a wet rim of 2.5
    // stays visible around the water. The path is kept for that fill.
    StrokeAndKeep(easel.pen, 5, ShadeOf(ShadeOf(look.brick)).WithAlpha(.6f));
    FillVertical(easel.pen, y - high, y + high, {{0, Mix(deep, look.low, .8f)}, {.6, Mix(deep, look.low, .35f)}, {1, deep}});
    for (double share : {-.3, .25}) {  // reflections of the sky
        TraceOval(easel.pen, x + half * share, y - high * (.25 + share * .5), half * .3, 1.6);
        Fill(easel.pen, LightOf(look.low).WithAlpha(.6f));
    }
}
// The shaded patch lies 4 lower and is a little larger, so it shows as a shadow below the snow.
// Each patch rolls its own rim, which makes the width of that shadow vary.
static void PaintSnowdrift(Easel& easel, double x, double y, double half) {
    Color snow = easel.look.capColor;
    TracePatch(easel, x, y + 4, half, half * .2), Fill(easel.pen, ShadeOf(snow).WithAlpha(.8f));
    TracePatch(easel, x, y, half * .95, half * .17), Fill(easel.pen, snow.WithAlpha(.92f));
}
static void PaintRoot(Easel& easel, double x, double y, double half) {
    Color bark = Mix(easel.look.bark, ShadeOf(easel.look.bark), .4f);
    double side = easel.chance.Side();
    // Start and end are in multiples of half, and side mirrors the whole root. Thickness shrinks
    // to 15% at the tip, from 8 to 1.2 for the main root. That one is grown last, so it covers the
    // places where the two branches leave it.
    auto grow = [&](double from, double to, double thick, double fall) {
        std::vector<Knot> way;
        for (int i = 0; i <= 5; i++) {
            double share = i / 5.;
            way.push_back({x + side * half * (from + (to - from) * share), y + fall * share * half + easel.chance.Between(-5, 5),
                           thick * (1 - share * .85)});
        }
        easel.Tube(way, bark, {4, .9, .4, 1.6, 1});
    };
    grow(0, .8, 5, .36);
    grow(.1, .9, 4, -.06);
    grow(-1, 1, 8, .14);
}

// Paints over the floor in front of the fighters: it gets darker towards the viewer, and has snowdrifts, puddles or the like.
static void PaintForeground(Easel& easel, double length, void (*paintTrace)(Easel&, double, double, double)) {
    // Snow replaces whatever the floor asked for, so a floor's own trace shows only in looks
    // without a snow cap.
    if (easel.look.cap == CapKind::Snow) paintTrace = PaintSnowdrift;
    // One trace falls in each seventh of the length, which spreads them without a visible pattern.
    // Nearer ones are larger: half is 74.5 at y 70 and 130.5 at y 230.
    for (int i = 0; i < 7; i++) {
        double x = (i + easel.chance.Unit()) * length / 7, y = easel.chance.Between(70, 230), half = 50 + y * .35;
        PaintAround(easel, length, [&] { paintTrace(easel, x, y, half); });
    }
    // The darkness starts at 30, below the feet, and is laid over the traces as well. It reaches
    // .4 at y 156 and .86 at y 310.
    Color dark = InkOf(ShadeOf(easel.look.brick));
    TraceBox(easel.pen, {float(-length * .2), 30, float(length * 1.4), float(depth - 30)});
    FillVertical(easel.pen, 30, 310, {{0, dark.WithAlpha(0)}, {.45, dark.WithAlpha(.4f)}, {1, dark.WithAlpha(.86f)}});
}

// The order counts: the joint colour lies at the bottom, the stones on it, and the puddles and
// darkness over both.
static void PaintBrick(Easel& easel, double length) {
    Color joint = ShadeOf(ShadeOf(easel.look.brick));
    PaintFloor(easel, length, {{0, Mix(easel.look.brick, joint, .5f)}, {.2, joint}, {1, ShadeOf(joint)}});
    PaintStones(easel, length, easel.look.brick, .6, .5);
    PaintForeground(easel, length, PaintPuddle);
}
static void PaintFlags(Easel& easel, double length) {  // broken flagstones in the earth
    Color earth = ShadeOf(easel.look.earth);
    PaintFloor(easel, length, {{0, easel.look.earth}, {.25, earth}, {1, ShadeOf(earth)}});
    PaintStones(easel, length, easel.look.rock, 1.7, 3.4);
    PaintForeground(easel, length, PaintRoot);
}

static void PaintPath(Easel& easel, double length) {  // a dirt path through a meadow
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    PaintFloor(easel, length,
               {{0, Mix(look.road, look.earth, .5f)},
                {.06, look.road},
                {.22, Mix(look.road, look.earth, .4f)},
                {.5, look.earth},
                {1, ShadeOf(ShadeOf(look.earth))}});
    for (int i = 0; i < 46; i++) {  // worn patches and ruts
        // Squaring the share crowds the patches towards the far edge, as distance would: a share
        // of .5 lands at y 35.5, not halfway at 83.
        double share = easel.chance.Unit(), y = farEdge + 14 + 190 * share * share,
               half = easel.chance.Between(30, 90) * (1 + share), x = easel.chance.Between(0, length);
        Color tone = easel.chance.Is(.5) ? LightOf(look.road) : ShadeOf(look.earth);
        PaintAround(easel, length, [&] { TraceOval(pen, x, y, half, half * .09 + 1.5), Fill(pen, tone.WithAlpha(.2f)); });
    }
    for (int i = 0; i < 64; i++) {  // pebbles, in groups
        // The cube keeps most pebbles small: a roll of .5 adds only .6 to the 1.8 at the far edge,
        // while a roll of 1 adds 5.
        double share = easel.chance.Unit(), y = farEdge + 8 + 220 * share * share,
               size = 1.8 + 5 * std::pow(easel.chance.Unit(), 3) * (1 + share), x = easel.chance.Between(0, length);
        // Dropping pebbles where the noise is low leaves the groups. The factor on x equals the
        // third argument in each call of Noise and Fractal here, so change both together.
        if (Noise(x / length * 12, 15, 12) < .45) continue;
        Color tone = Mix(look.rock, look.road, float(easel.chance.Between(.1, .7)));
        PaintAround(easel, length, [&] { easel.Oval(x, y, size, size * .62, tone, {size * .4, .8, .5, 1.2, .8}); });
    }
    Color dark = ShadeOf(look.grass);
    // Used for the outline and again for the tufts, so that the grass is rooted along the same
    // edge.
    auto turfAt = [&](double x) { return 78 + 34 * Fractal(x / length * 7, 41, 7, 3); };  // the meadow in front of the path
    // The outline starts at the bottom left, follows the edge in steps of 5 with fine noise for
    // blades, and closes along the bottom.
    cairo_new_path(pen);
    cairo_move_to(pen, -length * .2, depth);
    for (double x = -length * .2; x <= length * 1.2; x += 5) cairo_line_to(pen, x, turfAt(x) + 5 * Noise(x / length * 90, 4, 90));
    cairo_line_to(pen, length * 1.2, depth);
    cairo_close_path(pen);
    FillVertical(pen, 70, 400, {{0, Mix(look.grass, dark, .45f)}, {.35, dark}, {1, ShadeOf(ShadeOf(dark))}});
    // The power of 1.6 puts more tufts near the edge than further down. Size grows with y: 15 at
    // 80, 29 at 180.
    for (int i = 0; i < 150; i++) {
        double x = easel.chance.Between(0, length), y = turfAt(x) + 4 + 300 * std::pow(easel.chance.Unit(), 1.6),
               size = 15 + (y - 80) * .14;
        // Tufts fade into the dark turf towards the viewer: .5 at y 210, and no more than .85 from
        // y 301 on.
        float fade = float(std::min(.85, (y - 80) / 260));
        PaintAround(easel, length, [&] {
            PaintTuft(easel, x, y, size, Mix(dark, ShadeOf(dark), fade), Mix(look.grassTip, dark, .25f + fade * .7f));
        });
    }
}

// Painted from back to front: water, its glints, posts, boards and at last the beam that covers
// the heads of the posts.
static void PaintBoards(Easel& easel, double length) {  // planks over dark water
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    PaintFloor(easel, length,
               {{0, ShadeOf(look.water)}, {.3, Mix(look.water, ShadeOf(look.water), .6f)}, {1, ShadeOf(ShadeOf(look.water))}});
    for (int i = 0; i < 70; i++) {
        double x = easel.chance.Between(0, length), y = 84 + 440 * easel.chance.Unit(), half = easel.chance.Between(20, 70);
        PaintAround(easel, length, [&] { TraceOval(pen, x, y, half, 1.8), Fill(pen, LightOf(look.water).WithAlpha(.24f)); });
    }
    for (int i = 0; i < 4; i++) {
        double x = (i + .5) * length / 4;
        PaintAround(easel, length, [&] {
            easel.Tube({{x, 50, 13}, {x + 2, 170, 12}}, ShadeOf(look.wood), {8, .9, .4, 2, 1.2});
            TraceOval(pen, x, 172, 26, 4);
            Fill(pen, LightOf(look.water).WithAlpha(.4f));
        });
    }
    // The count is rounded down and the width is then stretched to fit: a length of 900 gives 33
    // boards of 27.3, with no remainder at the end.
    int boards = int(length / 27);
    for (int i = 0; i < boards; i++) {
        double width = length / boards, left = i * width, front = 40 + easel.chance.Between(-3, 4);
        Color tone =
            Mix(look.wood, easel.chance.Is(.5) ? ShadeOf(look.wood) : LightOf(look.wood), float(easel.chance.Between(0, .22)));
        PaintAround(easel, length, [&] {
            easel.Box(
                {float(left + 1), float(farEdge + easel.chance.Between(-1.5, 1.5)), float(width - 2), float(front - farEdge)}, 2,
                tone, {4, .7, .5, 1.6, 1});
            // The front face of the plank, which overlaps the top by 1 so that no water shows
            // between them.
            easel.Box({float(left + 1), float(front - 1), float(width - 2), 9}, 1.5, ShadeOf(tone), {2, .8, .3, 1, .9});
            TraceCircle(pen, left + width / 2, farEdge + 11, 1.8);
            Fill(pen, InkOf(tone));
            cairo_move_to(pen, left + width * .35, farEdge + 18);
            cairo_rel_line_to(pen, easel.chance.Between(-2, 2), 34);
            Stroke(pen, 1.1, ShadeOf(tone).WithAlpha(.6f));
        });
    }
    // Needs no PaintAround, because the beam is the same at every x and already runs past both
    // ends.
    easel.Box({float(-length * .2), 50, float(length * 1.4), 16}, 0, ShadeOf(look.wood), {5, .9, .4, 1.6, 1.1});
}

// One tuft may grow in each eightieth of the length. Low noise skips it, which leaves bare
// stretches, and a second noise makes the height swell and sink.
static void PaintGrass(Easel& easel, double length) {  // grass at the far edge, behind the fighters
    for (int i = 0; i < 80; i++) {
        double x = (i + easel.chance.Unit()) * length / 80, size = 12 + 26 * std::pow(Noise(x / length * 7, 90, 7), 1.5);
        if (Noise(x / length * 10, 8, 10) < .22) continue;
        PaintAround(easel, length,
                    [&] { PaintTuft(easel, x, farEdge + 5, size, ShadeOf(easel.look.grass), easel.look.grassTip); });
    }
}

// Grass paints tufts alone, without PaintFloor, and is the only one here that names a finish.
const std::vector<Strip> grounds{
    {"Brick", 9, .5f, 5.5f, PaintBrick},
    {"Flags", 9, .5f, 5.5f, PaintFlags},
    {"Path", 9, .5f, 5.5f, PaintPath},
    {"Boards", 9, .5f, 5.5f, PaintBoards},
    {"Grass", 9, .9f, 0, PaintGrass, Finish::Light},
};
