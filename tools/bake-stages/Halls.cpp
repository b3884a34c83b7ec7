// Halls, crypts and the gardens around them.
#include "tools/bake-stages/Strip.hpp"
#include "tools/bake-stages/Thing.hpp"

// Replaces Easel::plain for stonework, with twice its first value. The pillar's banner and the
// roofs of the manor use it too.
static const Shading carved{8, .85, .5, 2.2, 1.2};

// Adds a pointed arch to the pen's path; its base is at x, bottom.
static void TracePointedArch(cairo_t* pen, double x, double bottom, double halfWidth, double height) {
    // The straight sides end at spring and the curves meet at top. For a base at 4, a half width
    // of 135 and a height of 390, these are -183.5 and -386. The height must be at least 1.5 half
    // widths, or spring falls below the base. The old path is not cleared, so callers start a new
    // one, and can trace several arches into it.
    double spring = bottom - height + halfWidth * 1.5, top = bottom - height;
    cairo_move_to(pen, x - halfWidth, bottom);
    cairo_line_to(pen, x - halfWidth, spring);
    cairo_curve_to(pen, x - halfWidth, spring - halfWidth * .7, x - halfWidth * .5, top + halfWidth * .3, x, top);
    cairo_curve_to(pen, x + halfWidth * .5, top + halfWidth * .3, x + halfWidth, spring - halfWidth * .7, x + halfWidth, spring);
    cairo_line_to(pen, x + halfWidth, bottom);
    cairo_close_path(pen);
}

// Links are 22 high but only 17 apart, so they overlap. Seen from the front and from the side in
// turn, they look interlocked. The bottom itself is excluded: from -690 to -80 the last link is
// centred at -95.
static void PaintChainLinks(Easel& easel, double x, double top, double bottom) {
    bool isFlat = true;
    for (double y = top; y < bottom; y += 17, isFlat = !isFlat) {
        TraceOval(easel.pen, x, y, isFlat ? 7 : 1.5, 11);
        Stroke(easel.pen, 4, isFlat ? easel.look.metal : ShadeOf(easel.look.metal));
    }
}

static void PaintPillar(Easel& easel) {  // high enough to reach the top of the view, even when it is further away and smaller
    const StageLook& look = easel.look;
    easel.Box({-42, -1040, 84, 1020}, 2, look.rock, {16, .9, .5, 2.6, 1.3});
    for (double groove : {-21., 0., 21.}) {
        cairo_move_to(easel.pen, groove, -70);
        cairo_line_to(easel.pen, groove, -1040);
        Stroke(easel.pen, 3, ShadeOf(look.rock).WithAlpha(.6f));
    }
    // The collar and base are painted over the shaft, so they hide the lower ends of the grooves.
    easel.Box({-54, -74, 108, 30}, 8, look.rock, carved);
    easel.Box({-66, -46, 132, 50}, 3, look.rock, carved);
    easel.Box({-52, -500, 104, 26}, 8, look.rock, carved);
    // Variant 0 stays bare. Others get a banner that starts at -478, just inside the band that
    // ends at -474, so that no stone shows between them.
    if (easel.variant == 0) return;
    easel.Polygon({{-36, -478}, {36, -478}, {36, -270}, {0, -232}, {-36, -270}}, look.cloth, carved);
    easel.Polygon({{0, -410}, {17, -372}, {0, -334}, {-17, -372}}, look.gold);
}

static void PaintChain(Easel& easel) {  // hangs from above, with a hook or a lamp at its end
    PaintChainLinks(easel, 0, -690, -80);
    if (easel.variant == 0)
        return easel.Tube({{0, -86, 7}, {2, -56, 7}, {22, -32, 7}, {6, -8, 6}, {-20, -18, 4}, {-26, -44, 1}}, easel.look.metal);
    easel.Polygon({{0, -92}, {30, -62}, {22, -8}, {-22, -8}, {-30, -62}}, easel.look.metal);
    // The pane goes on the shine canvas, over the metal and without shading, so the haze of the
    // look does not dull it.
    TracePolygon(easel.shine.pen, {{-20, -58}, {20, -58}, {15, -16}, {-15, -16}});
    Fill(easel.shine.pen, easel.look.flame);
    easel.Glow(0, -50, 58, easel.look.flame.WithAlpha(.5f));
}

static void PaintCell(Easel& easel) {  // a doorway with bars
    const StageLook& look = easel.look;
    cairo_t* pen = easel.pen;
    // The outer arch is filled with stone and the inner one with darkness, which leaves a frame 37
    // wide at the sides.
    cairo_new_path(pen);
    TracePointedArch(pen, 0, 4, 135, 390);
    FillForm(easel.body, look.rock, carved);
    cairo_new_path(pen);
    TracePointedArch(pen, 0, 4, 98, 335);
    // The path must outlast this fill, because the clip below is made from it.
    FillVertical(pen, -335, 0, {{0, InkOf(look.rock)}, {1, Mix(InkOf(look.rock), look.glow.WithAlpha(1), .3f)}}, true);
    cairo_save(pen);
    cairo_clip(pen);
    // Six bars from -82 to 82, evenly spread about the middle. They are higher than the opening
    // and rely on the clip to follow the arch.
    for (float x = -82; x < 90; x += 31) easel.Box({x, -340, 9, 344}, 2, look.metal);
    for (float y : {-210.f, -80.f}) easel.Box({-100, y, 200, 11}, 2, look.metal);
    // Without this the keystone would be cut off too, since most of it lies above the opening.
    cairo_restore(pen);
    easel.Polygon({{-20, -392}, {20, -392}, {13, -328}, {-13, -328}}, LightOf(look.rock));
}

static void PaintGrave(Easel& easel) {
    const StageLook& look = easel.look;
    if (easel.variant == 0) {
        easel.Ring({{-38, 2, 0, true}, {-40, -84}, {-4, -120}, {36, -90}, {40, 2, 0, true}}, look.rock, carved);
        for (float y : {-80.f, -62.f, -44.f}) {
            TraceBox(easel.pen, {-22, y, 42, 4}, 2);
            Fill(easel.pen, ShadeOf(look.rock));
        }
    } else {
        easel.Polygon({{-24, -20}, {-13, -128}, {2, -150}, {17, -128}, {24, -20}}, look.rock, carved);
        TraceCircle(easel.pen, 1, -98, 8);
        Stroke(easel.pen, 3, ShadeOf(look.rock));
    }
    // Comes last in both variants, so that it hides the foot of the stone.
    easel.Box({-50, -22, 100, 26}, 4, look.rock, carved);
}

static void PaintRailing(Easel& easel) {  // wrought iron; parts join side by side
    const StageLook& look = easel.look;
    for (float y : {-128.f, -34.f}) easel.Box({-150, y, 300, 7}, 1, look.metal);
    // Nine bars from -112 to 112; 140 itself is excluded.
    for (float x = -112; x < 140; x += 28) {
        easel.Box({x - 3, -156, 6, 158}, 1, look.metal);
        easel.Polygon({{x, -180}, {x + 8, -156}, {x, -148}, {x - 8, -156}}, look.gold);
    }
    // Only the left end has a post, as the neighbour to the right brings the next one.
    easel.Box({-158, -180, 34, 184}, 2, look.rock, carved);
    easel.Oval(-141, -194, 17, 17, look.rock, carved);
}

static void PaintRoses(Easel& easel) {  // a bush, or an arch
    const StageLook& look = easel.look;
    std::vector<Vector2> tufts;
    for (int i = 0; i <= 22; i++) {
        // 3.1416 is slightly more than pi, so the last sine is just below zero. The arch takes its
        // absolute value, because a fractional power of a negative number is not a number.
        float along = float(i) / 22, angle = along * 3.1416f;
        if (easel.variant == 0) tufts.push_back({float(easel.chance.Between(-110, 110)), -100 + 75 * along});
        else tufts.push_back({-140 * std::cos(angle), -26 - 290 * std::pow(std::abs(std::sin(angle)), .8f)});
    }
    // All leaves are painted before the first blossom, or later tufts would cover the blossoms of
    // earlier ones.
    for (Vector2 tuft : tufts) easel.Oval(tuft.x, tuft.y, easel.chance.Between(28, 38), 30, look.leaf, {9, .9, .4, 2, .6});
    for (Vector2 tuft : tufts) {
        double x = tuft.x + easel.chance.Between(-18, 18), y = tuft.y + easel.chance.Between(-16, 12);
        easel.Oval(x, y, 12, 11, look.blossom);
        // Without a new path, cairo_arc would draw a line to its start from any point left over.
        // The arc stops at 4.6 of 6.28 radians, so it stays open like a curled petal.
        cairo_new_path(easel.pen);
        cairo_arc(easel.pen, x, y, 5, 0, 4.6);
        Stroke(easel.pen, 2, ShadeOf(look.blossom));
    }
}

static void PaintFountain(Easel& easel) {
    const StageLook& look = easel.look;
    easel.Tube({{0, -50, 26}, {0, -120, 13}, {0, -200, 11}, {0, -236, 17}, {0, -272, 2}}, look.wall, carved);
    // The water is painted before the bowl and the basin, which hide its upper and lower ends.
    for (double side : {-1., 1.})
        easel.Tube({{side * 66, -170, 4}, {side * 92, -146, 5}, {side * 104, -100, 5}, {side * 106, -56, 7}}, look.water);
    easel.Ring({{-78, -174, 0, true}, {78, -174, 0, true}, {46, -142}, {-46, -142}}, look.wall, carved);
    easel.Box({-146, -54, 292, 58}, 6, look.wall, carved);
    easel.Box({-158, -66, 316, 18}, 8, look.wall, carved);
}

static void PaintManor(Easel& easel) {
    const StageLook& look = easel.look;
    auto wing = [&](float x, float half, float height, float roof) {
        easel.Box({x - half, -height, 2 * half, height + 4}, 1, look.wall, carved);
        easel.Polygon({{x - half - 12, -height}, {x, -height - roof}, {x + half + 12, -height}}, look.roof, carved);
        // Windows sit 115 apart and stay 80 below the eaves: a height of 230 gets one, 330 two and
        // 420 three.
        for (float y = 60; y < height - 80; y += 115) {
            cairo_new_path(easel.shine.pen);
            TracePointedArch(easel.shine.pen, x, -y, half * .3, 72);
            Fill(easel.shine.pen, look.flame);
        }
    };
    // Later wings overlap earlier ones, and the middle one comes last. Windows are on the shine
    // canvas and no wall can hide them, so wings must be placed clear of each other's windows:
    // those at 130 span 109 to 151, between walls that end at 72 and begin at 183.
    for (float side : {-1.f, 1.f}) {
        wing(side * 130, 70, 230, 90);
        wing(side * 225, 42, 330, 170);
    }
    wing(0, 72, 420, 230);
}

// The fourth value is 2 where the function looks at the variant, and 1 elsewhere.
const std::vector<Thing> hallThings{
    {"Pillar", 1.5f, 9, 2, PaintPillar},
    {"Chain", 1.3f, 7, 2, PaintChain, .1f, Finish::Light},
    {"Cell", 2.9f, 4, 1, PaintCell},
    {"Grave", 1.2f, 1.6f, 2, PaintGrave},
    {"Railing", 3.3f, 2.2f, 1, PaintRailing},
    {"Roses", 3.8f, 3.6f, 2, PaintRoses},
    {"Fountain", 3.3f, 2.8f, 1, PaintFountain},
    {"Manor", 5.8f, 6.6f, 1, PaintManor},
};

static void PaintArcade(Easel& easel, double length) {  // a wall with tall arches, through which the background is visible
    const StageLook& look = easel.look;
    cairo_t* pen = easel.pen;
    constexpr int bays = 2;
    double bay = length / bays;
    auto traceArches = [&](double halfWidth, double height) {
        cairo_new_path(pen);
        for (int i = 0; i < bays; i++) TracePointedArch(pen, bay * (i + .5), -90, halfWidth, height);
    };
    TraceBox(pen, {-50, -1400, float(length + 100), 1600});
    FillVertical(pen, -900, 0, {{0, InkOf(look.brick)}, {.5, ShadeOf(look.brick)}, {1, look.brick}});
    // Odd rows are shifted by half a brick. Column -1 fills the gap which that leaves at the left
    // end.
    for (int row = 0; row < 32; row++)
        for (int column = -1; column < 10; column++) {
            TraceBox(pen, {float(length * (column + row % 2 * .5) / 10), float(-44 * row), float(length / 10), 44});
            Stroke(pen, 2, InkOf(look.brick).WithAlpha(.35f));
        }
    traceArches(bay * .29, 470);
    // The wider dark stroke leaves an outline of 4 on each side of the stone one. Its path is kept
    // for the second stroke, which uses it up, so the arches are traced again below.
    StrokeAndKeep(pen, 44, InkOf(look.rock));
    Stroke(pen, 36, look.rock);
    traceArches(bay * .29, 470);
    cairo_save(pen);
    // Erases the wall inside the arches along with the inner half of both strokes, so a frame of
    // 22 remains. It has to come last, and the restore keeps later painting from erasing too.
    cairo_set_operator(pen, CAIRO_OPERATOR_CLEAR);
    cairo_fill(pen);
    cairo_restore(pen);
}

const std::vector<Strip> hallStrips{{"Arcade", 9, 13.5f, 1.2f, PaintArcade, Finish::Light}};
