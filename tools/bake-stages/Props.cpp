/*
 * Paints the free-standing objects of a stage and lists them in a table, from which PaintPiece
 * takes the sizes and calls the painter. A painter draws in hundredths of a metre with the origin
 * at the foot; y points down, so heights are negative. Solid forms go to the main picture from
 * back to front, as later shapes cover earlier ones. Lights go to `shine`, which PaintPiece lays
 * over the finished picture, so they show above solid forms drawn after them. Random values come
 * from `chance`, seeded with name and variant: pictures are repeatable, but an added or moved draw
 * changes those after it.
 */
#include "tools/bake-stages/Thing.hpp"

// Paints a still flame; the game draws an animated one over it.
static void PaintFlame(Easel& easel, double x, double y, double size) {
    // The point (x, y) is the foot of the flame. It goes to `shine` as a whole, because the steps
    // that apply ambient light, snow and haze change only the body and would tint it there.
    cairo_t* pen = easel.shine.pen;
    easel.Glow(x, y - size * .5, size * 1.7, easel.look.flame.WithAlpha(.5f));
    // The glow above takes the full size, the tongues only 70 % of it. For the torch, size 34
    // gives k = 23.8, and the highest point lies 1.5 * 23.8 = 35.7 above y, so the flame is about
    // as tall as `size` says.
    size *= .7;
    Color flame = easel.look.flame,
          tones[] = {Mix(flame, Hex("f05020"), .65f), Mix(flame, Hex("f08030"), .25f), Mix(flame, Hex("ffffff"), .55f)};
    // The tongues shrink to 73 % and 46 % of the first but share its foot. The largest has to come
    // first, or it would cover the other two.
    for (int i = 0; i < 3; i++) {
        double k = size * (1 - i * .27);
        TraceRing(pen,
                  {{x - k * .36, y - k * .28},
                   {x - k * .26, y - k * .72},
                   {x - k * .34, y - k * 1.02, 0, true},
                   {x - k * .04, y - k * .9},
                   {x + k * .08, y - k * 1.5, 0, true},
                   {x + k * .3, y - k * .82},
                   {x + k * .42, y - k * .92, 0, true},
                   {x + k * .36, y - k * .3},
                   {x, y}});
        Fill(pen, tones[i]);
    }
}

static void PaintLantern(Easel& easel) {  // a stone lantern
    cairo_t* pen = easel.pen;
    Color stone = easel.look.rock;
    easel.Polygon({{-34, 4}, {-26, -14}, {26, -14}, {34, 4}}, stone);
    easel.Polygon({{-13, -12}, {-10, -84}, {10, -84}, {13, -12}}, stone);
    easel.Polygon({{-18, -82}, {-30, -96}, {30, -96}, {18, -82}}, stone);
    easel.Box({-23, -136, 46, 41}, 2, stone);
    TraceBox(pen, {-14, -129, 28, 27}, 2);
    Fill(pen, InkOf(stone));
    // The lit pane is 2 units smaller on each side than the dark opening painted before it, so a
    // dark frame stays visible around the light.
    TraceBox(easel.shine.pen, {-12, -127, 24, 23}, 2);
    Fill(easel.shine.pen, LightOf(easel.look.flame));
    easel.Ring(
        {{-50, -128, 0, true}, {-26, -146}, {-7, -166, 0, true}, {7, -166, 0, true}, {26, -146}, {50, -128, 0, true}, {0, -137}},
        Mix(stone, easel.look.roof, .4f), {5, .9, .5, 2, 1.1});
    easel.Oval(0, -171, 6, 8, stone);
    easel.Glow(0, -115, 88, easel.look.flame.WithAlpha(.6f));
}

static void PaintPaperLantern(Easel& easel) {  // hangs from a bent pole
    cairo_t* pen = easel.pen;
    easel.Tube({{-30, 5, 6}, {-30, -180, 5}, {-14, -232, 4.5}, {24, -240, 3}}, easel.look.wood);
    // The cord runs from the tip of the pole down to y = -218, which is the top of the paper body:
    // centre -186 minus radius 32. Move the pole, cord and body together.
    cairo_move_to(pen, 22, -240);
    cairo_rel_line_to(pen, 0, 22);
    Stroke(pen, 2, InkOf(easel.look.wood));
    easel.Oval(22, -186, 24, 32, easel.look.lacquer, {6, .8, .5, 2, 1.1});
    TraceOval(easel.shine.pen, 22, -186, 22, 30);
    FillRadial(easel.shine.pen, 22, -184, 30,
               {{0, LightOf(easel.look.flame)},
                {.6, Mix(easel.look.flame, easel.look.lacquer, .4f).WithAlpha(.9f)},
                {1, easel.look.lacquer.WithAlpha(.2f)}});
    // The ribs sag from x = 0 to x = 44, the full width of the lit oval (22 on each side of x =
    // 22). They are drawn on `shine` because on the body the light would cover them.
    for (double y : {-204., -186., -168.}) {
        cairo_move_to(easel.shine.pen, 0, y);
        cairo_rel_curve_to(easel.shine.pen, 12, 5, 32, 5, 44, 0);
        Stroke(easel.shine.pen, 1.4, InkOf(easel.look.lacquer).WithAlpha(.5f));
    }
    for (double y : {-219., -153.}) easel.Box({11, float(y - 3), 22, 7}, 2, easel.look.metal, {2, .9, .4, 1, .9});
    easel.Glow(22, -186, 92, easel.look.flame.WithAlpha(.6f));
}

static void PaintFence(Easel& easel) {
    Color wood = easel.look.wood;
    // Variant 0 has rails, any other has pickets. Both keep within 120 units of the middle, to fit
    // the table's width of 2.5 m.
    if (easel.variant == 0) {  // rails
        // Only the ends of a rail move at random; its middle stays at y. The posts come afterwards
        // and so stand in front of the rails.
        for (double y : {-38., -72.})
            easel.Tube({{-118, y + easel.chance.Between(-4, 4), 5}, {0, y, 5.5}, {118, y + easel.chance.Between(-4, 4), 5}},
                       wood);
        for (double x : {-92., 0., 92.})
            easel.Tube({{x, 5, 8}, {x + easel.chance.Between(-3, 3), -92, 7}}, wood, {5, .9, .5, 1.8, 1.1});
    } else {  // pickets
        for (double y : {-30., -66.}) easel.Box({-120, float(y), 240, 8}, 2, ShadeOf(wood));
        // Nine pickets in steps of 27 reach from -108 to 108; each is 18 wide, which leaves gaps
        // of 9. `lean` shifts the three upper points only, so the feet stay evenly spaced. The
        // largest height, 98, stays below the 1 m of the table.
        for (int i = 0; i < 9; i++) {
            double x = -108 + i * 27, height = easel.chance.Between(84, 98), lean = easel.chance.Between(-4, 4);
            easel.Polygon(
                {{x - 9, 5}, {x - 9 + lean, -height + 12}, {x + lean, -height}, {x + 9 + lean, -height + 12}, {x + 9, 5}}, wood);
        }
    }
}

static void PaintBarrel(Easel& easel) {
    cairo_t* pen = easel.pen;
    easel.Ring({{-26, -84, 0, true}, {-36, -42}, {-28, 3, 0, true}, {28, 3, 0, true}, {36, -42}, {26, -84, 0, true}},
               easel.look.wood, {8, .9, .5, 2, 1.2});
    PaintUpon(pen, [&] {
        // The joints between the staves follow the bulge: the one at x = 15 starts at 12, is
        // pulled outwards towards 18.75 and ends at 13.5, while the middle one stays straight.
        for (double x : {-15., 0., 15.}) {
            cairo_move_to(pen, x * .8, -84);
            cairo_curve_to(pen, x * 1.25, -60, x * 1.25, -20, x * .9, 4);
            Stroke(pen, 1.8, ShadeOf(easel.look.wood));
        }
    });
    for (double y : {-68., -20.})
        easel.Ring(
            {{-33, y - 4, 0, true}, {0, y + 2}, {33, y - 4, 0, true}, {34, y + 5, 0, true}, {0, y + 11}, {-34, y + 5, 0, true}},
            easel.look.metal, {3, .9, .5, 1.4, 1});
    // The lid comes last to cover the upper ends of the stave joints at y = -84. Its radius of 26
    // matches the upper corners of the barrel.
    easel.Oval(0, -84, 26, 7, Mix(easel.look.wood, LightOf(easel.look.wood), .25f), {2, .6, .4, 1, 1});
}

static void PaintCrate(Easel& easel) {
    cairo_t* pen = easel.pen;
    Color wood = easel.look.wood;
    // Here x is the middle of the crate, y its bottom edge and `size` the length of a side.
    auto crate = [&](double x, double y, double size) {
        easel.Box({float(x - size / 2), float(y - size), float(size), float(size)}, 2, Mix(wood, ShadeOf(wood), .35f),
                  {6, .8, .4, 1.6, 1.1});
        cairo_move_to(pen, x - size * .36, y - size * .14);
        cairo_line_to(pen, x + size * .36, y - size * .86);
        // The diagonal brace is stroked twice, wide and dark, then narrower in wood, which leaves
        // a dark contour. At size 66 the widths are 9.9 and 7.3, so about 1.3 shows on each side.
        Stroke(pen, size * .15, InkOf(wood).WithAlpha(.7f));
        cairo_move_to(pen, x - size * .36, y - size * .14);
        cairo_line_to(pen, x + size * .36, y - size * .86);
        Stroke(pen, size * .11, wood);
        // The four frame boards come after the brace to cover its ends. A board is .15 of the size
        // thick and the far ones start at .85, so they end flush with the crate.
        for (double side : {0., 1.}) {
            easel.Box({float(x - size / 2), float(y - size + side * size * .85), float(size), float(size * .15)}, 2, wood);
            easel.Box({float(x - size / 2 + side * size * .85), float(y - size), float(size * .15), float(size)}, 2, wood);
        }
    };
    crate(0, 3, 66);
    // The first crate spans y from 3 up to 3 - 66 = -63, so the last one, with its bottom at -63,
    // stands on top of it. A new size for the first crate needs a new y there.
    if (easel.variant) {
        crate(54, 3, 44);
        crate(10, -63, 46);
    }
}

static void PaintBanner(Easel& easel) {
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    easel.Tube({{0, 5, 5.5}, {0, -300, 4.5}}, look.wood);
    easel.Tube({{-6, -286, 3.5}, {74, -286, 3}}, look.wood);
    Color cloth = easel.variant ? look.roof : look.cloth;
    easel.Ring({{6, -284, 0, true},
                {70, -284, 0, true},
                {74, -200},
                {66, -110},
                {72, -70, 0, true},
                {54, -90, 0, true},
                {38, -64, 0, true},
                {22, -88, 0, true},
                {6, -66, 0, true},
                {10, -160}},
               cloth, {8, .9, .5, 2, 1.2});
    // A crescent: a disc in nearly the colour of the cloth covers part of the golden one. The
    // centres are 6.4 apart, and 6.4 + 14 exceeds the radius 19, so the dark disc breaks through
    // the upper right edge and the ring opens.
    easel.Oval(39, -206, 19, 19, look.gold, {3, .7, .4, 1.4, 1});
    TraceCircle(pen, 44, -210, 14);
    Fill(pen, Mix(cloth, ShadeOf(cloth), .2f));
    for (double y : {-160., -146.}) {
        cairo_move_to(pen, 16, y);
        cairo_rel_line_to(pen, 46, 0);
        Stroke(pen, 4, look.gold.WithAlpha(.8f));
    }
    easel.Ring({{-6, -300}, {0, -322, 0, true}, {6, -300}}, look.gold);
}

// The point (x, y) is the middle of the lower edge of the jaw. All measures scale with `size`; the
// points of the outline lie up to .9 * size to either side and 1.9 * size above y.
static void PaintSkull(Easel& easel, double x, double y, double size) {
    cairo_t* pen = easel.pen;
    Color bone = easel.look.bone;
    easel.Ring({{x - size * .9, y - size},
                {x, y - size * 1.9},
                {x + size * .9, y - size},
                {x + size * .5, y - size * .5},
                {x + size * .42, y},
                {x - size * .42, y},
                {x - size * .5, y - size * .5}},
               bone, {size * .3, .9, .5, 1.6, 1});
    for (double side : {-1., 1.}) {
        TraceOval(pen, x + side * size * .36, y - size * .95, size * .24, size * .28);
        Fill(pen, InkOf(bone));
    }
    TracePolygon(pen, {{x - size * .08, y - size * .5}, {x, y - size * .68}, {x + size * .08, y - size * .5}});
    Fill(pen, InkOf(bone));
    for (double k : {-.18, 0., .18}) {
        cairo_move_to(pen, x + size * k, y - size * .28);
        cairo_rel_line_to(pen, 0, size * .24);
        Stroke(pen, 1.4, InkOf(bone));
    }
}
// The point (x, y) is the middle of the bone, and (dx, dy) leads from there to one end. As y
// points down, positive degrees lower the right end.
static void PaintBone(Easel& easel, double x, double y, double length, double degrees) {
    double dx = std::cos(degrees * M_PI / 180) * length / 2, dy = std::sin(degrees * M_PI / 180) * length / 2,
           knob = length * .09;
    // Each end has two knobs, set off at right angles to the shaft by (-dy, dx) * .16. For a level
    // bone of length 62 they lie 31 to either side and about 5 above and below the axis; with a
    // radius of 5.6 the two overlap into one joint.
    for (double side : {-1., 1.})
        for (double k : {-1., 1.})
            easel.Oval(x + side * dx - k * dy * .16, y + side * dy + k * dx * .16, knob, knob, easel.look.bone,
                       {2, .8, .4, 1, 1});
    easel.Tube({{x - dx, y - dy, knob * .8}, {x, y, knob * .6}, {x + dx, y + dy, knob * .8}}, easel.look.bone,
               {3, .8, .4, 1.2, .8});
}
static void PaintBones(Easel& easel) {
    if (easel.variant == 0) {
        PaintBone(easel, -34, -4, 62, 12);
        PaintBone(easel, 22, -6, 70, -20);
        PaintBone(easel, 4, -12, 50, 50);
        PaintSkull(easel, -6, 2, 17);
        PaintSkull(easel, 34, 3, 13);
    } else {  // the ribs of a large animal
        // The sine makes the middle ribs the tallest: the heights are about 130, 159, 170, 157 and
        // 128. The tips rise to 1.06 of that, about 180, which fits the table's 1.9 m. Both
        // variants share that entry, so the taller one decides it.
        for (int i = 0; i < 5; i++) {
            double x = -90 + i * 44, height = 130 + 40 * std::sin(i * .8);
            easel.Tube({{x, 5, 9}, {x - 14, -height * .55, 8}, {x + 14, -height, 5}, {x + 48, -height * 1.06, 1.5}},
                       easel.look.bone, {7, .9, .5, 2, 1.2});
        }
        // Painted last, so that this long bone covers the lower ends of the ribs.
        easel.Tube({{-140, 2, 6}, {-60, -4, 11}, {60, -4, 11}, {130, 2, 7}}, easel.look.bone, {5, .9, .5, 1.6, 1.1});
    }
}

static void PaintTotem(Easel& easel) {
    cairo_t* pen = easel.pen;
    easel.Tube({{0, 5, 11}, {3, -230, 9}}, easel.look.wood, {6, .9, .5, 2, 1.2});
    easel.Tube({{-64, -176, 5}, {0, -168, 7}, {62, -180, 5}}, easel.look.wood);
    PaintSkull(easel, 2, -206, 30);
    for (double side : {-1., 1.})
        easel.Tube({{side * 22, -256, 9}, {side * 52, -276, 6}, {side * 60, -312, 1}}, easel.look.bone, {4, .9, .5, 1.6, 1.1});
    for (double x : {-56., 54.}) {
        cairo_move_to(pen, x, -176);
        cairo_rel_line_to(pen, 0, 26);
        Stroke(pen, 2, InkOf(easel.look.wood));
        PaintSkull(easel, x, -122, 13);
    }
    // Three strips of cloth that fan out: the upper ends are 9 apart, the lower tips 11, and each
    // strip is 8 shorter than the one before. The factors are doubles because braces do not accept
    // a computed int for a floating-point value.
    for (int i = 0; i < 3; i++)
        easel.Polygon({{-12 + i * 9., -160}, {-4 + i * 9., -160}, {-10 + i * 11., -96 - i * 8.}}, easel.look.cloth,
                      {3, .8, .4, 1.2, 1});
}

static void PaintTorch(Easel& easel) {
    easel.Tube({{0, 5, 5}, {0, -150, 6}}, easel.look.wood);
    easel.Polygon({{-9, -142}, {-16, -176}, {16, -176}, {9, -142}}, easel.look.metal);
    PaintFlame(easel, 0, -170, 34);
}
static void PaintBonfire(Easel& easel) {
    // Dividing by 57 turns degrees into radians closely enough here. The logs cross at (0, -10);
    // the one at -24 degrees has its left end about 11 below the foot, in the room that `below`
    // provides.
    for (double degrees : {-24., 22., -8.})
        easel.Tube({{-52 * std::cos(degrees / 57), -10 - 52 * std::sin(degrees / 57), 9},
                    {52 * std::cos(degrees / 57), -10 + 52 * std::sin(degrees / 57), 9}},
                   easel.look.wood, {5, .9, .5, 1.8, 1.1});
    // Stones from x = -66 to 67 in steps of 19. They are 24 wide, so neighbours overlap and form a
    // closed row in front of the logs.
    for (int i = 0; i < 8; i++) easel.Oval(-66 + i * 19, 2, 12, 8, easel.look.rock);
    PaintFlame(easel, 0, -8, 78);
}
static void PaintBrazier(Easel& easel) {
    // The legs lean inwards from 24 to 7.2 units off the middle. The bowl is painted over their
    // upper ends.
    for (double x : {-24., 24.}) easel.Tube({{x, 5, 4}, {x * .3, -60, 4}}, easel.look.metal);
    easel.Ring({{-42, -96, 0, true}, {-30, -66}, {0, -54}, {30, -66}, {42, -96, 0, true}, {0, -88}}, easel.look.metal,
               {6, .9, .6, 2, 1.2});
    PaintFlame(easel, 0, -84, 46);
}

static void PaintCrystal(Easel& easel) {
    cairo_t* pen = easel.pen;
    Color crystal = easel.look.crystal;
    // For each shard: the middle of its base, the sideways shift of its tip, its height and half
    // its width. They are painted in this order, so later shards stand in front of earlier ones.
    struct {
        double x, lean, height, half;
    } shards[] = {{-34, -26, 92, 13}, {32, 28, 84, 13},  {-10, -8, 150, 19},
                  {18, 12, 116, 15},  {-52, -34, 46, 9}, {52, 34, 52, 9}};
    for (auto& shard : shards) {
        float x = float(shard.x), h = float(shard.half), top = float(-shard.height), lean = float(shard.lean);
        // The third shard, for example, has its base from -29 to 9 and its tip at (-18, -150). Its
        // shoulders are at heights 117 and 111 and take .8 of the lean, so the sides bend towards
        // the tip.
        easel.Polygon(
            {{x - h, 4}, {x - h + lean * .8f, top * .78f}, {x + lean, top}, {x + h + lean * .8f, top * .74f}, {x + h, 4}},
            crystal, {5, .6, .8, 2.4, 1.1});
        // The shaded facet reuses the tip, right shoulder and right foot of the outline above, and
        // the lit facet below reuses the tip. Change these points in all three shapes, or the
        // facets leave the shard.
        TracePolygon(pen,
                     {{x - h * .2f, 2},
                      {x - h * .1f + lean * .8f, top * .7f},
                      {x + lean, top},
                      {x + h + lean * .8f, top * .74f},
                      {x + h, 4}});
        Fill(pen, ShadeOf(crystal).WithAlpha(.45f));
        TracePolygon(easel.shine.pen,
                     {{x - h * .8f, 0},
                      {x - h * .8f + lean * .8f, top * .74f},
                      {x + lean, top},
                      {x - h * .3f + lean * .8f, top * .7f},
                      {x - h * .4f, 0}});
        Fill(easel.shine.pen, LightOf(crystal).WithAlpha(.65f));
    }
    // The circle reaches from y = -180 down to 60, that is .6 m below the foot. The table
    // therefore gives this entry .7 m below the foot; with less, the picture would cut the glow
    // off.
    TraceCircle(easel.shine.pen, 0, -60, 120);
    FillRadial(easel.shine.pen, 0, -60, 120, {{0, crystal.WithAlpha(.35f)}, {1, crystal.WithAlpha(0)}});
}

static void PaintSign(Easel& easel) {
    easel.Tube({{0, 5, 7}, {2, -130, 6}}, easel.look.wood);
    easel.Polygon({{-46, -124}, {40, -128}, {62, -108}, {42, -88}, {-46, -90}}, easel.look.wood, {5, .9, .5, 1.8, 1.2});
    // Strokes that pass for writing. The middle one starts 4 higher and falls by 5, while the
    // outer two rise by 3.
    for (int i = 0; i < 3; i++) {
        cairo_move_to(easel.pen, -34 + i * 22, -106 - i % 2 * 4);
        cairo_rel_line_to(easel.pen, 14, i % 2 ? 5 : -3);
        Stroke(easel.pen, 4, InkOf(easel.look.wood));
    }
}
static void PaintCart(Easel& easel) {
    cairo_t* pen = easel.pen;
    Color wood = easel.look.wood;
    easel.Tube({{60, -52, 5}, {150, -10, 4}}, wood);
    // The load comes before the body of the cart, whose upper edge at y = -104 hides the lower
    // edge of the load.
    easel.Ring({{-84, -100}, {-50, -142}, {0, -152}, {46, -138}, {72, -98}}, Mix(easel.look.gold, easel.look.grassTip, .2f),
               {10, .8, .5, 2, 1.1});
    easel.Polygon({{-92, -104}, {84, -104}, {74, -48}, {-82, -48}}, wood, {6, .9, .5, 2, 1.2});
    for (double y : {-86., -68.}) {
        cairo_move_to(pen, -86, y);
        cairo_rel_line_to(pen, 164, 0);
        Stroke(pen, 1.8, ShadeOf(wood));
    }
    // The rim gets its contour from two strokes on the same circle: 11 wide in ink, then 8 wide in
    // wood, which leaves 1.5 on each side.
    TraceCircle(pen, -18, -38, 41);
    Stroke(pen, 11, InkOf(wood));
    TraceCircle(pen, -18, -38, 41);
    Stroke(pen, 8, wood);
    // Four diameters, 45 degrees apart, give eight spokes, so half a turn is enough. The added .3
    // radians, about 17 degrees, keep the wheel from standing exactly upright.
    for (int i = 0; i < 4; i++) {
        double angle = i * M_PI / 4 + .3;
        cairo_move_to(pen, -18 - 38 * std::cos(angle), -38 - 38 * std::sin(angle));
        cairo_line_to(pen, -18 + 38 * std::cos(angle), -38 + 38 * std::sin(angle));
        Stroke(pen, 5, Mix(wood, ShadeOf(wood), .4f));
    }
    easel.Oval(-18, -38, 9, 9, easel.look.metal);
}
static void PaintSpikes(Easel& easel) {  // stakes against cavalry
    for (int i = 0; i < 5; i++) {
        // The feet start at x = -70 and the tips lie 52 to the right, the last at 66 + 52 = 118.
        // That is outside the table's half width of 95 but within the margin that PaintPiece adds,
        // which reaches to 152.
        double x = -70 + i * 34;
        easel.Polygon({{x - 9, 5}, {x + 52, -112}, {x + 10, 5}}, easel.look.wood, {5, .9, .5, 1.8, 1.1});
    }
    easel.Tube({{-76, -22, 6}, {84, -26, 6}}, easel.look.wood);
}
static void PaintStatue(Easel& easel) {  // a guardian on a plinth
    cairo_t* pen = easel.pen;
    Color stone = easel.look.rock;
    easel.Box({-52, -48, 104, 53}, 3, stone, {6, .9, .5, 2, 1.2});
    easel.Box({-60, -60, 120, 16}, 3, stone);
    easel.Ring({{-40, -58, 0, true}, {-46, -112}, {-22, -140}, {6, -134}, {34, -100}, {48, -58, 0, true}}, stone,
               {10, .9, .5, 2.2, 1.2});
    easel.Tube({{44, -62, 7}, {66, -92, 9}, {52, -126, 8}, {64, -148, 3}}, stone, {5, .9, .5, 1.8, 1.1});
    for (double x : {-32., -10.}) easel.Tube({{x, -112, 12}, {x - 3, -64, 11}}, stone, {5, .9, .5, 1.8, 1.1});
    // The mane: eight tufts on an oval around the head, .785 radians or 45 degrees apart. The head
    // is painted next and covers their inner parts.
    for (int i = 0; i < 8; i++)
        easel.Oval(-24 + 33 * std::cos(i * .785), -152 + 31 * std::sin(i * .785), 12, 12, stone, {4, .8, .4, 1.4, 1});
    easel.Ring({{-54, -160}, {-40, -184}, {-8, -184}, {4, -158}, {-8, -132}, {-44, -130}}, stone, {7, .9, .5, 2, 1.2});
    // Eyes and brows are mirrored at x = -26, the middle of the head. Both slope down towards it,
    // which gives the angry look.
    for (double side : {-1., 1.}) {  // an angry face
        TracePolygon(pen, {{-26 + side * 5, -158}, {-26 + side * 21, -166}, {-26 + side * 18, -155}});
        Fill(pen, InkOf(stone));
        cairo_move_to(pen, -26 + side * 3, -162);
        cairo_rel_line_to(pen, side * 21, -9);
        Stroke(pen, 4, ShadeOf(stone));
    }
    TracePolygon(pen, {{-32, -152}, {-20, -152}, {-26, -145}});
    Fill(pen, InkOf(stone));
    TraceRing(pen, {{-46, -140, 0, true}, {-26, -143}, {-6, -140, 0, true}, {-12, -130}, {-40, -130}});
    Fill(pen, InkOf(stone));
    // Teeth 8 wide in steps of 9, pointing down. They have to follow the dark mouth, which would
    // cover them.
    for (int i = 0; i < 4; i++) {
        TracePolygon(pen, {{-42 + i * 9., -141}, {-34 + i * 9., -141}, {-38 + i * 9., -134}});
        Fill(pen, LightOf(stone));
    }
}
static void PaintMushrooms(Easel& easel) {
    for (int i = 0; i < 4; i++) {
        // The second mushroom is always 70 high, so the group has one dominant member; it takes no
        // random value. Its cap is 38.5 and its top lies near 70 + .9 * 38.5 = 105, below the
        // table's 1.2 m.
        double x = (i - 1.5) * 30, height = i == 1 ? 70 : easel.chance.Between(30, 50), cap = height * .55;
        easel.Tube({{x, 4, height * .12}, {x + 3, -height, height * .09}}, easel.look.bone);
        easel.Ring({{x - cap, -height + 4, 0, true},
                    {x - cap * .7, -height - cap * .6},
                    {x + 3, -height - cap * .9},
                    {x + cap * .75, -height - cap * .6},
                    {x + cap + 4, -height + 4, 0, true},
                    {x + 3, -height + 10}},
                   easel.look.crystal, {6, .8, .6, 2, 1.1});
        // The spots follow the dome of the cap: the term with k * k lowers those further from the
        // middle. For k = .1 a spot sits .49 of the cap above the stem, for k = .5 only .35.
        for (double k : {-.4, .1, .5}) {
            TraceOval(easel.shine.pen, x + cap * k, -height - cap * (.5 - k * k * .6), cap * .12, cap * .09);
            Fill(easel.shine.pen, LightOf(easel.look.crystal));
        }
        // The radius is 1.1 times the height, so the glow reaches a tenth of the height below the
        // foot: 7 units for the tallest. This fits the .1 m that PaintPiece leaves there, and the
        // entry needs no `below`. A larger glow would.
        TraceCircle(easel.shine.pen, x, -height, cap * 2);
        FillRadial(easel.shine.pen, x, -height, cap * 2,
                   {{0, easel.look.crystal.WithAlpha(.3f)}, {1, easel.look.crystal.WithAlpha(0)}});
    }
}
static void PaintFlowers(Easel& easel) {
    cairo_t* pen = easel.pen;
    for (int i = 0; i < 13; i++) {
        double x = easel.chance.Between(-70, 70), height = easel.chance.Between(18, 40);
        cairo_move_to(pen, x, 4);
        // The stem ends at (x + 2, 4 - height), the point around which the petals are set.
        cairo_rel_curve_to(pen, 0, -height * .5, 3, -height * .7, 2, -height);
        Stroke(pen, 2, easel.look.grass);
        // Every third flower, starting with the first, takes the second colour: 5 of the 13.
        Color petal = i % 3 ? easel.look.blossom : easel.look.wall;
        // Five petals, 1.257 radians or a fifth of a turn apart. The golden middle follows, as it
        // has to cover their inner edges.
        for (int k = 0; k < 5; k++) {
            TraceCircle(pen, x + 2 + 4.6 * std::cos(k * 1.257), 4 - height + 4.6 * std::sin(k * 1.257), 3.6);
            Fill(pen, petal);
        }
        TraceCircle(pen, x + 2, 4 - height, 2.4);
        Fill(pen, easel.look.gold);
    }
}
static void PaintThrone(Easel& easel) {
    const StageLook& look = easel.look;
    // Each step is 26 higher and 30 narrower on each side than the one below. A step is 30 high,
    // so neighbours overlap by 4 and leave no gap. The last one ends at y = -78, where the back of
    // the throne begins.
    for (int i = 0; i < 3; i++)
        easel.Polygon({{-190 + i * 30., 4 - i * 26.},
                       {-178 + i * 30., -26 - i * 26.},
                       {178 - i * 30., -26 - i * 26.},
                       {190 - i * 30., 4 - i * 26.}},
                      look.rock, {6, .9, .5, 2, 1.2});
    // Three tusks on each side, painted before the back so that they seem to grow from behind it.
    // The inner ones rise to 420, the outer ones spread wider and end at 296.
    for (double side : {-1., 1.})
        for (double i : {0., 1., 2.}) {
            easel.Tube({{side * (40 + i * 18), -180, 12},
                        {side * (74 + i * 26), -320 + i * 34, 9},
                        {side * (58 + i * 42), -420 + i * 62, 2}},
                       look.bone, {6, .9, .5, 2, 1.2});
        }
    easel.Ring(
        {{-82, -78, 0, true}, {-86, -260}, {-50, -330, 0, true}, {0, -300}, {50, -330, 0, true}, {86, -260}, {82, -78, 0, true}},
        look.wood, {11, .9, .5, 2.4, 1.3});
    easel.Ring({{-56, -150, 0, true}, {-58, -250}, {0, -276}, {58, -250}, {56, -150, 0, true}}, look.cloth, {9, .9, .4, 2, 1.1});
    easel.Box({-96, -156, 192, 34}, 8, look.cloth, {8, .9, .5, 2, 1.2});
    for (double side : {-1., 1.}) {
        easel.Box({float(side * 92 - 14), -200, 28, 122}, 6, look.wood, {6, .9, .5, 2, 1.2});
        PaintSkull(easel, side * 92, -192, 20);
    }
    PaintSkull(easel, 0, -312, 30);
}

static void PaintHay(Easel& easel) {
    Color straw = Mix(easel.look.gold, easel.look.grassTip, .25f);
    easel.Ring({{-70, 4, 0, true}, {-78, -50}, {-46, -112}, {0, -146}, {46, -112}, {78, -50}, {70, 4, 0, true}}, straw,
               {14, .85, .5, 2.4, 1.2});
    for (int i = 0; i < 46; i++) {
        // The upper limit falls with the distance from the middle, from 128 at x = 0 to about 47
        // at x = 62, which keeps the stalks within the outline of the heap.
        double x = easel.chance.Between(-62, 62), y = -easel.chance.Between(2, 128 - std::fabs(x) * 1.3);
        cairo_move_to(easel.pen, x, y);
        // The stalks hang down and lean outwards in proportion to x, so they follow the slopes of
        // the heap.
        cairo_rel_line_to(easel.pen, x * .12 + easel.chance.Between(-4, 4), 13);
        Stroke(easel.pen, 1.8, (easel.chance.Is(.5) ? LightOf(straw) : ShadeOf(straw)).WithAlpha(.6f));
    }
    easel.Tube({{4, -120, 4}, {30, -206, 3}}, easel.look.wood);
}
static void PaintScarecrow(Easel& easel) {
    const StageLook& look = easel.look;
    easel.Tube({{0, 5, 5}, {0, -170, 4.5}}, look.wood);
    easel.Tube({{-74, -128, 4}, {74, -124, 4}}, look.wood);
    easel.Ring({{-62, -140, 0, true},
                {0, -142},
                {62, -136, 0, true},
                {58, -104, 0, true},
                {26, -106},
                {30, -52, 0, true},
                {8, -62, 0, true},
                {-10, -48, 0, true},
                {-28, -58, 0, true},
                {-26, -106},
                {-60, -108, 0, true}},
               look.roof, {8, .9, .5, 2, 1.2});
    easel.Oval(0, -164, 21, 23, Mix(look.bone, look.gold, .35f), {6, .8, .5, 1.8, 1.1});
    for (double x : {-8., 8.}) {
        TraceCircle(easel.pen, x, -166, 3);
        Fill(easel.pen, InkOf(look.wood));
    }
    // The hat comes last. Its brim dips to y = -166 in the middle, level with the eyes, and so
    // cuts off their upper edges.
    easel.Polygon({{-46, -176}, {-4, -186}, {4, -236}, {16, -186}, {48, -174}, {0, -166}}, Mix(look.gold, look.wood, .5f),
                  {6, .9, .5, 2, 1.2});
}
static void PaintWell(Easel& easel) {
    const StageLook& look = easel.look;
    for (double x : {-52., 52.}) easel.Box({float(x - 5), -178, 10, 130}, 2, look.wood);
    easel.Tube({{-58, -138, 5}, {58, -138, 5}}, look.wood);
    easel.Box({-14, -100, 28, 26}, 3, look.wood);
    // The rope is 36 long and ends at y = -100, the upper edge of the bucket.
    cairo_move_to(easel.pen, 0, -136);
    cairo_rel_line_to(easel.pen, 0, 36);
    Stroke(easel.pen, 2.4, InkOf(look.wood));
    easel.Box({-66, -62, 132, 66}, 6, look.rock, {9, .9, .5, 2.2, 1.2});
    // Integer division makes two rows, with five stones and then four. The second row lies 23
    // lower and is shifted by 12, about half a stone, so the joints alternate.
    for (int i = 0; i < 9; i++)
        easel.Box({float(-62 + i % 5 * 25 + i / 5 * 12), float(-44 + i / 5 * 23), 22, 19}, 4,
                  Mix(look.rock, LightOf(look.rock), float(easel.chance.Between(0, .3))), {3, .7, .4, 1.2, .9});
    easel.Box({-72, -70, 144, 14}, 5, look.rock);
    easel.Polygon({{-86, -166}, {0, -222}, {86, -166}, {78, -156}, {0, -200}, {-78, -156}}, look.roof, {6, .9, .5, 2, 1.2});
}
static void PaintCage(Easel& easel) {  // hangs from a beam
    const StageLook& look = easel.look;
    easel.Tube({{-64, 5, 8}, {-60, -276, 7}}, look.wood, {5, .9, .5, 1.8, 1.1});
    easel.Tube({{-72, -262, 6}, {56, -272, 5}}, look.wood);
    easel.Tube({{-60, -200, 4}, {-16, -264, 4}}, look.wood);
    cairo_move_to(easel.pen, 34, -268);
    cairo_rel_line_to(easel.pen, 0, 60);
    Stroke(easel.pen, 3.4, InkOf(look.metal));
    // The skull precedes the bars and so appears inside the cage.
    PaintSkull(easel, 38, -116, 15);
    // The offset i - 2.5 places six bars evenly around x = 34, where the chain hangs. They are 35
    // off the middle at the bottom, 40 at the widest point and 15 at the top, just below the end
    // of the chain.
    for (int i = 0; i < 6; i++)
        easel.Tube({{34 + (i - 2.5) * 14, -102, 2.6}, {34 + (i - 2.5) * 16, -150, 2.6}, {34 + (i - 2.5) * 6, -204, 2.6}},
                   look.metal, {2, .9, .5, 1, .9});
    for (double y : {-102., -156.}) easel.Tube({{-10, y, 4}, {34, y + 4, 4.4}, {78, y, 4}}, look.metal, {3, .9, .5, 1.2, 1});
}
static void PaintRack(Easel& easel) {  // spears and shields
    const StageLook& look = easel.look;
    for (int i = 0; i < 4; i++) {
        // Every second spear is 22 taller. The posts, the bar and the shields follow, so they
        // stand in front of the shafts.
        double x = -48 + i * 30., top = -170 - i % 2 * 22.;
        easel.Tube({{x - 6, 0, 3.4}, {x + 6, top, 3}}, look.wood);
        easel.Polygon({{x - 3, top + 4}, {x + 7, top - 34}, {x + 15, top + 6}}, look.metal);
    }
    for (double x : {-70., 70.}) easel.Tube({{x, 5, 6}, {x, -104, 6}}, look.wood);
    easel.Tube({{-80, -92, 5}, {80, -92, 5}}, look.wood);
    easel.Oval(-34, -40, 30, 32, look.cloth, {7, .9, .5, 2, 1.2});
    easel.Oval(-34, -40, 9, 10, look.metal);
    easel.Oval(32, -36, 27, 29, look.wood, {7, .9, .5, 2, 1.2});
    easel.Oval(32, -36, 8, 9, look.metal);
}

// Values without names are name, width, height, variants, painter and `below`, in metres where
// they are lengths. PaintPiece sizes the picture from them, so a painter that outgrows its entry
// and the margin is cut off. The name feeds the random seed: a new name alters things with random
// parts. `flame` repeats the PaintFlame call in metres: the torch's (0, -170) and size 34 become
// {0, 1.7, .34}. Change both together, or the animated flame no longer covers the still one.
const std::vector<Thing> props{
    {"Lantern", 1.1f, 1.8f, 1, PaintLantern},
    {"PaperLantern", 1.4f, 2.5f, 1, PaintPaperLantern},
    {"Fence", 2.5f, 1, 2, PaintFence},
    {"Barrel", .8f, .95f, 1, PaintBarrel},
    {"Crate", 1.6f, 1.2f, 2, PaintCrate},
    {"Banner", 1.6f, 3.3f, 2, PaintBanner},
    {"Bones", 2.9f, 1.9f, 2, PaintBones},
    {"Totem", 1.6f, 3.2f, 1, PaintTotem},
    {.name = "Torch", .width = 1, .height = 2.3f, .variants = 1, .paint = PaintTorch, .flame = {0, 1.7f, .34f}},
    {.name = "Bonfire",
     .width = 1.8f,
     .height = 1.4f,
     .variants = 1,
     .paint = PaintBonfire,
     .below = .9f,
     .flame = {0, .06f, .78f}},
    {.name = "Brazier", .width = 1, .height = 1.7f, .variants = 1, .paint = PaintBrazier, .flame = {0, .82f, .46f}},
    {"Crystal", 1.7f, 1.6f, 2, PaintCrystal, .7f},
    {"Sign", 1.2f, 1.4f, 1, PaintSign},
    {"Cart", 2.6f, 1.6f, 1, PaintCart},
    {"Spikes", 1.9f, 1.2f, 1, PaintSpikes},
    {"Statue", 1.4f, 1.9f, 1, PaintStatue},
    {"Mushrooms", 1.8f, 1.2f, 1, PaintMushrooms},
    {"Flowers", 1.6f, .5f, 2, PaintFlowers},
    {"Throne", 4, 4.4f, 1, PaintThrone},
    {"Hay", 1.7f, 2, 1, PaintHay},
    {"Scarecrow", 1.6f, 2.3f, 1, PaintScarecrow},
    {"Well", 1.8f, 2.2f, 1, PaintWell},
    {"Cage", 1.7f, 2.8f, 1, PaintCage},
    {"Rack", 1.7f, 2.2f, 1, PaintRack},
};
