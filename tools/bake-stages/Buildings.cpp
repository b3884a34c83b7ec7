/*
 * Paints the buildings of a stage, one function for each kind, and lists them in a table at the
 * end. The functions share a coordinate system: x is 0 in the middle, y is 0 at the ground and
 * grows downwards, so heights are negative. Solid parts go through the easel's shapes or FillForm,
 * flat details straight onto its pen, and light onto the separate pen of `shine`. Colors come from
 * the look of the stage, and irregularities from the easel's chance. Parts are painted from back
 * to front, so the order of calls decides what covers what.
 */
#include <algorithm>

#include "tools/bake-stages/Thing.hpp"

static const Shading firm{6, .85, .5, 2, 1.1};

// Takes the left and top edges, unlike PaintWindow, whose x is the middle of the window. Callers
// often make a block 2 or more units taller than needed, so that it overlaps the part below
// without a gap.
static void PaintBlock(Easel& easel, double left, double top, double width, double height, Color color,
                       const Shading& shading = firm) {
    easel.Box({float(left), float(top), float(width), float(height)}, 1.5, color, shading);
}

// Paints a window lit from inside, with bars and a soft glow around it.
static void PaintWindow(Easel& easel, double x, double y, double width, double height, int bars = 2) {
    Color flame = easel.look.flame;
    // The frame juts out by 3 on each side and is painted in ink on the ordinary pen. From here on
    // everything goes to the pen of `shine`, including the bars, which have to be drawn after the
    // flame-colored pane to show in front of it.
    TraceBox(easel.pen, {float(x - width / 2 - 3), float(y - 3), float(width + 6), float(height + 6)}, 2);
    Fill(easel.pen, InkOf(easel.look.wood));
    cairo_t* pen = easel.shine.pen;
    TraceBox(pen, {float(x - width / 2), float(y), float(width), float(height)}, 1);
    FillVertical(pen, y, y + height, {{0, LightOf(flame)}, {1, Mix(flame, Hex("f08030"), .35f)}});
    // `bars` counts the panes side by side: 3 draws two upright bars, at 1/3 and 2/3 of the width,
    // and 1 draws none, which suits a narrow slit.
    for (int i = 1; i < bars; i++) {
        cairo_move_to(pen, x - width / 2 + width * i / bars, y);
        cairo_rel_line_to(pen, 0, height);
        Stroke(pen, 2, InkOf(easel.look.wood));
    }
    cairo_move_to(pen, x - width / 2, y + height * .45);
    cairo_rel_line_to(pen, width, 0);
    Stroke(pen, 2, InkOf(easel.look.wood));
    // The glow reaches 1.7 times the window's height from its center, 78 units for a height of 46,
    // and fades to nothing exactly at the circle's edge, so that no rim shows.
    TraceCircle(pen, x, y + height / 2, height * 1.7);
    FillRadial(pen, x, y + height / 2, height * 1.7, {{0, flame.WithAlpha(.3f)}, {1, flame.WithAlpha(0)}});
}

// Paints a roof with upturned eaves. The eaves are at height `y`; `half` is their distance from the middle.
static void PaintRoof(Easel& easel, double x, double y, double half, double height, Color color) {
    cairo_t* pen = easel.pen;
    // Half the length of the ridge. The outline runs from the left tip up to the ridge, down to
    // the right tip and back along the underside. The tips lie .16 of the height above `y` and the
    // corners of the underside .1 below it, which makes the eaves turn up.
    double ridge = half * .34;
    cairo_new_path(pen);
    cairo_move_to(pen, x - half, y - height * .16);
    cairo_curve_to(pen, x - half * .72, y - height * .1, x - ridge * 1.5, y - height * .45, x - ridge, y - height);
    cairo_line_to(pen, x + ridge, y - height);
    cairo_curve_to(pen, x + ridge * 1.5, y - height * .45, x + half * .72, y - height * .1, x + half, y - height * .16);
    cairo_line_to(pen, x + half * .9, y + height * .1);
    cairo_curve_to(pen, x + half * .4, y + height * .02, x - half * .4, y + height * .02, x - half * .9, y + height * .1);
    cairo_close_path(pen);
    // Fills the path just closed on the pen, so nothing may start a new path in between. The first
    // shading value grows with the height of the roof.
    FillForm(easel.body, color, {height * .12, .85, .5, 2.4, 1.2});
    // A roof with `half` 129 gets 5 + 8 = 13 rows to each side and one in the middle, 27 lines.
    // They fan out from the ridge and end at .88 of `half`, short of the tips.
    int rows = 5 + int(half / 16);  // rows of tiles from the ridge down
    for (int i = -rows; i <= rows; i++) {
        double share = double(i) / rows;
        cairo_move_to(pen, x + ridge * share * .96, y - height * .94);
        cairo_curve_to(pen, x + ridge * share * 1.5, y - height * .45, x + half * share * .66, y - height * .12,
                       x + half * share * .88, y + height * (.02 + .06 * share * share));
        Stroke(pen, 1.6, ShadeOf(color).WithAlpha(.55f));
    }
    easel.Tube({{x - ridge - 5, y - height - 1, 4.5}, {x, y - height + 1, 4}, {x + ridge + 5, y - height - 1, 4.5}},
               Mix(color, LightOf(color), .2f), {3, .8, .5, 1.5, 1.1});
}

static void PaintPagoda(Easel& easel) {
    const StageLook& look = easel.look;
    double y = 0, width = 150;
    PaintBlock(easel, -105, -18, 210, 22, look.rock);
    y = -18;
    // Here `y` is the foot of the current floor. The lowest is 72 high, so the next one starts 72
    // + 24 = 96 further up, at -114, and is .84 as wide. The ridge of the roof below reaches up to
    // -127, and the wall of the next floor, painted later, covers its middle.
    for (int floor = 0; floor < 5; floor++) {
        double height = 72 - floor * 7;
        PaintBlock(easel, -width / 2, y - height, width, height + 2, look.wall);
        for (double x : {-.48, -.17, .17, .48})
            PaintBlock(easel, width * x - 4, y - height, 8, height, look.lacquer, {3, .8, .4, 1.4, .9});
        // Floors 0, 2 and 4 have one window in the middle, and floors 1 and 3 have one on each
        // side, between the posts.
        if (floor % 2 == 0) PaintWindow(easel, 0, y - height * .72, width * .18, height * .42);
        else
            for (double side : {-1., 1.}) PaintWindow(easel, side * width * .32, y - height * .72, width * .16, height * .42);
        PaintRoof(easel, 0, y - height + 3, width * .86, 40 - floor * 2, look.roof);
        y -= height + 24;
        width *= .84;
    }
    // After the loop `y` is the foot of a sixth floor that does not exist, just above the last
    // wall, so the spire starts 6 below it to stay rooted in the top roof.
    easel.Tube({{0, y + 6, 4}, {0, y - 60, 1.5}}, look.gold, {3, .8, .6, 1.4, 1});
    for (int i = 0; i < 4; i++) easel.Oval(0, y - 6 - i * 11, 9 - i * 1.6, 3, look.gold, {3, .8, .6, 1.2, .9});
}

static void PaintGate(Easel& easel) {
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    for (double side : {-1., 1.}) {
        // The pillars lean inwards, from 172 at the ground to 158 at the top. Only the middle is
        // mirrored by `side`, not the half width, so both outlines run the same way round. The
        // gold band sits at 161 because that is where the middle of the pillar lies at a height of
        // 372.
        easel.Polygon({{side * 172 - 17, 4}, {side * 158 - 14, -456}, {side * 158 + 14, -456}, {side * 172 + 17, 4}},
                      look.lacquer, {9, .9, .6, 2.6, 1.3});
        PaintBlock(easel, side * 172 - 25, -46, 50, 52, look.rock);
        PaintBlock(easel, side * 161 - 20, -372, 40, 8, look.gold, {3, .8, .5, 1.4, 1});
    }
    PaintBlock(easel, -212, -358, 424, 28, look.lacquer, {7, .9, .6, 2.4, 1.3});
    PaintBlock(easel, -19, -444, 38, 90, look.gold, {5, .8, .5, 2, 1.2});
    PaintBlock(easel, -12, -424, 24, 62, Mix(look.gold, look.lacquer, .75f), {3, .8, .3, 1, .8});
    // Paints a beam whose ends curve up. `top` and `bottom` are where the control points lie, and
    // the ends are `rise` higher. For the lower beam, with a top of -470 and a rise of 34, the
    // upper edge is at -504 at the ends and at -478.5 in the middle.
    auto beam = [&](double half, double rise, double top, double bottom, Color color, double depth) {
        cairo_new_path(pen);
        cairo_move_to(pen, -half, top - rise);
        cairo_curve_to(pen, -half * .4, top, half * .4, top, half, top - rise);
        cairo_line_to(pen, half * .95, bottom - rise * .8);
        cairo_curve_to(pen, half * .4, bottom, -half * .4, bottom, -half * .95, bottom - rise * .8);
        cairo_close_path(pen);
        FillForm(easel.body, color, {depth, .9, .6, 2.4, 1.3});
    };
    beam(282, 34, -470, -430, look.lacquer, 9);
    beam(304, 38, -492, -466, look.roof, 6);
    for (double x : {-105., -35., 35., 105.}) {  // strips of folded paper on a rope
        // The strips hang from the sagging rope, so the outer ones start higher: -326 at 105 from
        // the middle, but about -304 at 35. The rope is painted after them and covers their upper
        // edges.
        double top = -301 - 25 * (x / 105) * (x / 105);
        // Goes from the lowest fold to the highest, so that each fold overlaps the one below it.
        // Each lies 6 further right and 13 lower than the one above.
        for (int fold = 2; fold >= 0; fold--) {
            double left = x - 12 + 6 * fold, high = top + 13 * fold;
            easel.Polygon({{left, high}, {left + 15, high + 4}, {left + 15, high + 21}, {left, high + 17}}, look.wall,
                          {3, .8, .4, 1.2, .8});
        }
    }
    easel.Tube({{-148, -336, 4}, {-70, -311, 5.5}, {0, -304, 6}, {70, -311, 5.5}, {148, -336, 4}}, Mix(look.wall, look.gold, .4f),
               {4, .8, .5, 1.6, 1.1});
}

static void PaintHouse(Easel& easel) {
    const StageLook& look = easel.look;
    double half = easel.variant ? 170 : 135, wall = easel.variant ? 165 : 150;
    PaintBlock(easel, -half - 12, -20, half * 2 + 24, 25, look.rock);
    PaintBlock(easel, -half, -wall - 20, half * 2, wall + 2, look.wall, {9, .8, .4, 2, 1.2});
    PaintBlock(easel, -half, -62, half * 2, 42, Mix(look.wood, look.wall, .25f), {4, .8, .3, 1.4, 1});
    // Five posts, at both ends, in the middle and halfway between. The extra 1 in the condition
    // keeps a rounding error from dropping the last one.
    for (double x = -half; x <= half + 1; x += half / 2)
        PaintBlock(easel, x - 6, -wall - 20, 12, wall, look.wood, {4, .9, .4, 1.6, 1});
    // The door fills the space between the second and the third post: with `half` 135 it runs from
    // -59.5 to -6, and the posts are 6 wide to either side of -67.5 and 0.
    PaintBlock(easel, -half * .5 + 8, -132, half * .5 - 14, 112, Mix(look.wood, ShadeOf(look.wood), .4f), {4, .8, .3, 1.4, 1});
    PaintWindow(easel, half * .26, -138, half * .3, 46, 3);
    PaintWindow(easel, half * .76, -138, half * .24, 46, 2);
    PaintWindow(easel, -half * .76, -138, half * .24, 46, 2);
    PaintRoof(easel, 0, -wall - 12, half * 1.42, 118, look.roof);
    easel.Polygon({{-half * .5 + 6, -136}, {-6, -136}, {-6, -100}, {-half * .25, -104}, {-half * .5 + 6, -98}}, look.cloth,
                  {4, .8, .4, 1.6, 1});  // the cloth over the door
}

static void PaintHut(Easel& easel) {  // a round hut with a thatched roof
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    Color straw = Mix(look.gold, look.wood, .45f);
    PaintBlock(easel, -92, -112, 184, 116, Mix(look.earth, look.wall, .4f), {9, .8, .4, 2, 1.2});
    cairo_new_path(pen);
    cairo_move_to(pen, -24, 2);
    cairo_line_to(pen, -24, -58);
    cairo_curve_to(pen, -24, -92, 24, -92, 24, -58);
    cairo_line_to(pen, 24, 2);
    cairo_close_path(pen);
    Fill(pen, InkOf(look.wood));
    PaintWindow(easel, 62, -78, 26, 26);
    // Layers of straw from the eaves up. They are 42 apart but reach 66 up from their lower edge,
    // so each covers the top of the one before, and each is a little lighter.
    for (int row = 0; row < 4; row++) {
        double y = -76 - row * 42, half = 136 - row * 34;
        // The outline starts with the upper edge from left to right, so the lower edge has to be
        // added from right to left. Its 13 points alternate between 9 up and a random 2 to 12
        // down, which gives ragged tips, and the ends are raised by 8.
        std::vector<Knot> straws{{-half * .35, y - 66}, {half * .35, y - 66}};
        for (int i = 12; i >= 0; i--)
            straws.push_back({half * (i / 6. - 1), y + (i % 2 ? -9 : easel.chance.Between(2, 12)) - 8 * std::fabs(i / 6. - 1)});
        easel.Polygon(straws, Mix(straw, LightOf(straw), row * .08f), {6, .9, .4, 1.8, 1.1});
    }
    easel.Tube({{-6, -226, 6}, {0, -262, 4}, {12, -284, 2}}, look.wood);
}

static void PaintTent(Easel& easel) {  // a tent of hides over crossed poles
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    Color hide = easel.variant ? look.cloth : Mix(look.bone, look.earth, .45f);
    // The poles are painted before the hide, which covers their lower parts. Each crosses the
    // middle on its way up, and the tops stick out above the tip of the tent at -232.
    for (double x : {-26., 22., 2.}) easel.Tube({{-x * 1.2, -190, 5}, {x, -268, 3.4}}, look.wood, {4, .9, .4, 1.4, 1});
    easel.Ring({{-128, 4, 0, true},
                {-92, -70},
                {-40, -160},
                {0, -232, 0, true},
                {42, -158},
                {94, -70},
                {132, 4, 0, true},
                {60, -3},
                {0, 2},
                {-60, -3}},
               hide, {13, .9, .5, 2.6, 1.3});
    PaintUpon(pen, [&] {
        for (int i = 0; i < 7; i++) {
            double x = (i - 3) * 36;
            cairo_move_to(pen, x * .1, -230);
            cairo_curve_to(pen, x * .5, -150, x * .8, -80, x, 4);
            Stroke(pen, 2, ShadeOf(hide).WithAlpha(.4f));
        }
        for (int i = 0; i < 3; i++) {  // patches with stitches
            // The first and third patch lie on the left and the second on the right, so that they
            // do not all gather on one side.
            double x = easel.chance.Between(30, 80) * (i % 2 ? 1 : -1), y = -easel.chance.Between(30, 90);
            TraceBox(pen, {float(x - 15), float(y - 12), 30, 24}, 3);
            // Keeps the path, because the stroke after it outlines the same box.
            FillAndKeep(pen, Mix(hide, look.wood, .35f));
            Stroke(pen, 1.4, InkOf(hide).WithAlpha(.7f));
        }
    });
    TraceRing(pen, {{-4, -150, 0, true}, {-34, -60}, {-42, 4, 0, true}, {34, 4, 0, true}, {20, -60}});
    Fill(pen, InkOf(hide));
    // Firelight in the entrance, slightly smaller than the dark opening painted before. It is
    // strongest at the ground and fades to nothing at -110.
    TraceRing(easel.shine.pen, {{-3, -110, 0, true}, {-20, -44}, {-26, 2, 0, true}, {20, 2, 0, true}, {12, -44}});
    FillVertical(easel.shine.pen, -110, 4, {{0, look.flame.WithAlpha(0)}, {1, look.flame.WithAlpha(.55f)}});
}

// Paints masonry inside an outline, for towers, walls, arches and ruins.
static void PaintMasonry(Easel& easel, const std::vector<Knot>& outline, Color stone, double course = 26) {
    cairo_t* pen = easel.pen;
    easel.Polygon(outline, stone, {11, .85, .5, 2.4, 1.3});
    // The extent of the outline sets how far the rows of stones go. The lower edge is not needed,
    // because the rows are counted upwards from the ground at 0.
    double left = 1e9, right = -1e9, top = 1e9;
    for (const Knot& point : outline) {
        left = std::min(left, point.x);
        right = std::max(right, point.x);
        top = std::min(top, point.y);
    }
    PaintUpon(pen, [&] {
        TracePolygon(pen, outline);
        cairo_clip(pen);
        // Each row starts up to one `course` left of the outline, at random, so that the joints of
        // neighboring rows do not line up. What sticks out at the sides or the top is cut off by
        // the clip. For a rampart 300 high with a `course` of 30 this makes ten rows.
        for (double y = 0; y > top; y -= course)
            for (double x = left - easel.chance.Between(0, course); x < right;) {
                double width = course * easel.chance.Between(1.2, 2.3);
                // Only about two stones in five are painted, and the rest stay plain wall. The
                // width has to be added for the plain ones too, since they take up their place in
                // the row.
                if (easel.chance.Is(.42)) {
                    TraceBox(pen, {float(x + 2), float(y - course + 2), float(width - 4), float(course - 4)}, 4);
                    Color tone = easel.chance.Is(.5) ? LightOf(stone) : ShadeOf(stone);
                    Fill(pen, tone.WithAlpha(float(easel.chance.Between(.1, .3))));
                    // A shadow along the lower and right edges of the stone, as if lit from the
                    // upper left.
                    cairo_move_to(pen, x + 3, y - 2);
                    cairo_rel_line_to(pen, width - 6, 0);
                    cairo_rel_line_to(pen, 0, -course + 6);
                    Stroke(pen, 1.5, ShadeOf(stone).WithAlpha(.7f));
                }
                x += width;
            }
    });
}

static void PaintTower(Easel& easel) {
    const StageLook& look = easel.look;
    PaintMasonry(easel, {{-92, 4}, {-74, -60}, {-70, -470}, {70, -470}, {74, -60}, {92, 4}}, look.rock);
    // The crown is 22 wider than the shaft on each side and painted over its upper end. Its lower
    // corners slope in to 72, close to the shaft's 70.
    PaintMasonry(easel, {{-92, -462}, {-92, -512}, {92, -512}, {92, -462}, {72, -436}, {-72, -436}}, look.rock);
    // Five battlements, 24 wide and 40 apart, end at -92 + 160 + 24 = 92, flush with the crown.
    for (int i = 0; i < 5; i++) PaintBlock(easel, -92 + i * 40, -540, 24, 32, look.rock);
    PaintWindow(easel, 0, -390, 26, 46);
    PaintWindow(easel, 0, -250, 22, 40);
    if (easel.variant) PaintRoof(easel, 0, -538, 118, 150, look.roof);
    easel.Polygon({{-30, -440}, {30, -440}, {30, -330}, {0, -306}, {-30, -330}}, look.cloth, {5, .9, .4, 1.8, 1.1});
    // A gold disc with a smaller disc in the color of the banner on top leaves a crescent. The
    // second is shifted by 5 while the radii differ by 3, so it cuts through the rim at the upper
    // right.
    TraceCircle(easel.pen, 0, -385, 15);
    Fill(easel.pen, look.gold);
    TraceCircle(easel.pen, 4, -388, 12);
    Fill(easel.pen, look.cloth);
}

static void PaintRuin(Easel& easel) {
    const StageLook& look = easel.look;
    Chance& chance = easel.chance;
    if (easel.variant == 0) {  // an arch without its wall
        // A single outline goes up the left side, along the broken top and down the right side,
        // then back along the inside of the arch, so that the opening stays free of stone.
        PaintMasonry(easel,
                     {{-150, 4},
                      {-146, -210},
                      {-120, -250},
                      {-128, -300},
                      {-66, -330},
                      {-20, -318},
                      {40, -336},
                      {60, -300},
                      {112, -290},
                      {118, -214},
                      {140, -180},
                      {146, 4},
                      {70, 4},
                      {70, -150},
                      {52, -196},
                      {0, -218},
                      {-52, -196},
                      {-70, -150},
                      {-70, 4}},
                     look.rock);
    } else if (easel.variant == 1) {  // pillars
        for (int i = 0; i < 3; i++) {
            // The middle pillar is broken off at 150, while the outer ones get a random height
            // from 230 to 300.
            double x = (i - 1) * 104, height = i == 1 ? 150 : chance.Between(230, 300);
            PaintBlock(easel, x - 34, -24, 68, 28, look.rock);
            easel.Polygon({{x - 25, -22},
                           {x - 22, -height},
                           {x - 6, -height - 16},
                           {x + 8, -height + 6},
                           {x + 21, -height - 8},
                           {x + 25, -22}},
                          look.rock, {9, .9, .5, 2.2, 1.2});
            for (double groove : {-11., 0., 11.}) {
                cairo_move_to(easel.pen, x + groove, -28);
                // The grooves end 24 below the nominal height of the pillar, so that they stay
                // clear of its jagged top, whose lowest notch is 6 below it.
                cairo_rel_line_to(easel.pen, 0, -height + 52);
                Stroke(easel.pen, 2, ShadeOf(look.rock).WithAlpha(.6f));
            }
        }
        PaintBlock(easel, -150, -258, 90, 24, look.rock);
    } else {  // the corner of a house
        PaintMasonry(easel,
                     {{-140, 4},
                      {-136, -250},
                      {-100, -262},
                      {-92, -220},
                      {-50, -208},
                      {-44, -150},
                      {10, -140},
                      {22, -96},
                      {80, -84},
                      {96, -40},
                      {144, -32},
                      {150, 4}},
                     look.rock);
        PaintWindow(easel, -88, -160, 28, 40);
    }
    // Rubble in front of each variant. The stones differ in size, but their lower edges all lie at
    // 4, like the foot of the walls.
    for (int i = 0; i < 5; i++) {
        double x = chance.Between(-150, 150), size = chance.Between(10, 22);
        easel.Box({float(x), float(-size + 4), float(size * 1.7), float(size)}, 3, look.rock, {4, .9, .5, 1.6, 1});
    }
}

static void PaintRampart(Easel& easel) {  // part of a fortress wall; parts join side by side
    const StageLook& look = easel.look;
    PaintMasonry(easel, {{-200, 4}, {-200, -300}, {200, -300}, {200, 4}}, look.rock, 30);
    PaintBlock(easel, -200, -316, 400, 20, look.rock, {5, .9, .5, 2, 1});
    // The last battlement ends at 179, which leaves 21 to the edge. With the 4 at the start of the
    // next part this makes a gap of 25, close to the 27 between the others, so the rhythm
    // continues across a joint.
    for (int i = 0; i < 6; i++) PaintBlock(easel, -196 + i * 67, -358, 40, 44, look.rock);
    for (double x : {-100., 100.}) PaintWindow(easel, x, -200, 12, 52, 1);
}

static void PaintPalisade(Easel& easel) {  // a fence of sharpened trunks
    const StageLook& look = easel.look;
    for (int i = 0; i < 11; i++) {
        double x = -110 + i * 22 + easel.chance.Between(-3, 3), height = easel.chance.Between(170, 225),
               lean = easel.chance.Between(-6, 6);
        // The trunks are 24 wide at the foot and 22 apart, so they overlap a little unless the
        // random shift of up to 3 pulls them apart. `lean` moves the tip but not the foot.
        easel.Polygon(
            {{x - 12, 5}, {x - 11 + lean, -height + 26}, {x + lean, -height}, {x + 11 + lean, -height + 26}, {x + 12, 5}},
            Mix(look.wood, ShadeOf(look.wood), float(easel.chance.Between(0, .45))), {7, .9, .5, 2, 1.2});
    }
    for (double y : {-60., -130.}) easel.Tube({{-124, y, 7}, {0, y + 5, 7}, {124, y - 2, 7}}, look.wood, {5, .9, .5, 1.6, 1.1});
}

static void PaintWatchtower(Easel& easel) {  // a wooden tower on legs
    const StageLook& look = easel.look;
    for (double side : {-1., 1.}) easel.Tube({{side * 92, 5, 9}, {side * 66, -300, 8}}, look.wood, {6, .9, .5, 2, 1.2});
    // Two crossed pairs of braces. Their ends follow the slope of the legs: at a height of 70 the
    // formula gives 84.4, where the leg stands at about 85.6.
    for (double y : {-70., -190.})
        for (double side : {-1., 1.})
            easel.Tube({{side * (90 + y * .08), y, 4.5}, {-side * (80 + y * .08), y - 104, 4.5}}, look.wood, {4, .9, .4, 1.4, 1});
    PaintBlock(easel, -106, -316, 212, 20, look.wood);
    for (int i = 0; i < 9; i++)
        PaintBlock(easel, -102 + i * 23, -378, 18, 64, Mix(look.wood, ShadeOf(look.wood), float(easel.chance.Between(0, .4))),
                   {4, .9, .4, 1.6, 1});
    for (double x : {-88., 88.}) PaintBlock(easel, x - 6, -460, 12, 90, look.wood, {4, .9, .4, 1.4, 1});
    PaintRoof(easel, 0, -452, 138, 84, Mix(look.gold, look.wood, .5f));
    // Firelight between the platform and the roof, fading to nothing at the edge of the circle.
    TraceCircle(easel.shine.pen, 0, -410, 70);
    FillRadial(easel.shine.pen, 0, -410, 70, {{0, look.flame.WithAlpha(.7f)}, {1, look.flame.WithAlpha(0)}});
}

// Paints a gate in the shape of a beast's skull, for lairs.
static void PaintSkullGate(Easel& easel) {
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    for (double side : {-1., 1.}) {
        // The posts and the horns come first, because the skull painted after them hides their
        // inner ends.
        easel.Tube({{side * 210, 6, 26}, {side * 214, -170, 22}, {side * 176, -300, 18}, {side * 110, -360, 15}}, look.wood,
                   {12, .9, .5, 2.6, 1.3});
        easel.Tube({{side * 100, -470, 30}, {side * 210, -520, 22}, {side * 270, -610, 11}, {side * 262, -690, 2}}, look.bone,
                   {11, .9, .6, 2.6, 1.4});
    }
    easel.Ring({{-150, -420},
                {-120, -540},
                {0, -580},
                {120, -540},
                {150, -420},
                {112, -340},
                {96, -270},
                {60, -300, 0, true},
                {34, -262},
                {0, -290, 0, true},
                {-34, -262},
                {-60, -300, 0, true},
                {-96, -270},
                {-112, -340}},
               look.bone, {18, .9, .6, 3, 1.5});
    for (double side : {-1., 1.}) {
        TraceRing(pen, {{side * 30, -420}, {side * 64, -452}, {side * 104, -430}, {side * 92, -384}, {side * 48, -378}});
        Fill(pen, InkOf(look.bone));
        // The glow is centered in the eye socket and a little larger, so that it fills the dark
        // shape and spills over its rim.
        TraceCircle(easel.shine.pen, side * 68, -414, 44);
        FillRadial(easel.shine.pen, side * 68, -414, 44,
                   {{0, look.flame}, {.25, look.flame.WithAlpha(.8f)}, {1, look.flame.WithAlpha(0)}});
        for (int i = 0; i < 3; i++) {
            double x = side * (20 + i * 30);
            // The teeth grow longer outwards: their tips lie at -240, -232 and -224.
            easel.Polygon({{x - 11, -296}, {x + 11, -296}, {x, -240 + i * 8.}}, LightOf(look.bone), {4, .9, .5, 1.6, 1.1});
        }
    }
    TracePolygon(pen, {{-14, -366}, {0, -396}, {14, -366}, {0, -350}});
    Fill(pen, InkOf(look.bone));
    cairo_move_to(pen, -40, -566);
    cairo_line_to(pen, -26, -520);
    cairo_line_to(pen, -44, -490);
    cairo_line_to(pen, -30, -462);
    Stroke(pen, 3, InkOf(look.bone).WithAlpha(.8f));
}

static void PaintBridge(Easel& easel) {
    const StageLook& look = easel.look;
    cairo_t* pen = easel.pen;
    // The piers reach 140 below the ground line, to stand in whatever the bridge crosses.
    for (double x : {-150., 0., 150.}) PaintBlock(easel, x - 11, -70, 22, 210, look.wood, {6, .9, .4, 2, 1.2});
    cairo_new_path(pen);
    cairo_move_to(pen, -250, -8);
    cairo_curve_to(pen, -90, -48, 90, -48, 250, -8);
    cairo_line_to(pen, 250, 20);
    cairo_curve_to(pen, 90, -18, -90, -18, -250, 20);
    cairo_close_path(pen);
    FillForm(easel.body, look.lacquer, {7, .9, .5, 2.4, 1.3});
    for (int i = 0; i < 7; i++) {
        // Follows the upper edge of the deck, which is at -38 in the middle and at -8 at the ends,
        // so that the posts of the railing stand on it.
        double x = -225 + i * 75, y = -38 + 30 * std::pow(x / 250, 2);
        PaintBlock(easel, x - 6, y - 72, 12, 76, look.lacquer, {4, .9, .5, 1.6, 1.1});
        easel.Oval(x, y - 76, 8, 8, look.gold, {3, .8, .5, 1.4, 1});
    }
    easel.Tube({{-240, -74, 6}, {-110, -98, 6}, {0, -104, 6}, {110, -98, 6}, {240, -74, 6}}, look.lacquer, {4, .9, .5, 1.6, 1.1});
}

static void PaintShrine(Easel& easel) {
    const StageLook& look = easel.look;
    // Three steps, each 14 higher than the one before and 18 narrower on either side. The top one
    // is at -42, where the posts and the wall end.
    for (int i = 0; i < 3; i++) PaintBlock(easel, -120 + i * 18, -14 - i * 14, 240 - i * 36, 18, look.rock);
    for (double x : {-62., 62.}) PaintBlock(easel, x - 8, -178, 16, 136, look.lacquer, {5, .9, .5, 1.8, 1.1});
    PaintBlock(easel, -50, -160, 100, 118, Mix(look.wood, ShadeOf(look.wood), .3f));
    PaintWindow(easel, 0, -140, 56, 70, 4);
    PaintRoof(easel, 0, -168, 128, 92, look.roof);
    easel.Tube({{-58, -160, 4}, {0, -146, 6}, {58, -160, 4}}, look.gold, {3, .8, .5, 1.4, 1});
}

// The first two numbers fit the painted width and height at 100 units each: the gate is 608 wide
// and 530 high, listed as 6.2 and 5.4. The integer matches the number of variants that a function
// tells apart, or more where only chance differs. The last number, where given, fits the depth
// below the ground, such as 140 units for the piers of the bridge. A function that paints further
// out needs larger values here.
const std::vector<Thing> buildings{
    {"Pagoda", 2.9f, 5.4f, 1, PaintPagoda},
    {"Gate", 6.2f, 5.4f, 1, PaintGate},
    {"House", 4.9f, 2.9f, 2, PaintHouse},
    {"Hut", 2.8f, 2.9f, 1, PaintHut},
    {"Tent", 2.7f, 2.8f, 2, PaintTent},
    {"Tower", 2.4f, 6.9f, 2, PaintTower},
    {"Ruin", 3.4f, 3.4f, 3, PaintRuin},
    {"Rampart", 4, 3.6f, 1, PaintRampart},
    {"Palisade", 2.6f, 2.3f, 2, PaintPalisade},
    {"Watchtower", 2.8f, 5.4f, 1, PaintWatchtower},
    {"SkullGate", 5.6f, 7, 1, PaintSkullGate, .3f},
    {"Bridge", 5.2f, 1.2f, 1, PaintBridge, 1.4f},
    {"Shrine", 2.7f, 2.7f, 1, PaintShrine},
};
