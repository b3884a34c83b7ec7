/*
 * Paints the plants of a stage: trees, bushes, ferns, reeds and an overhanging branch. The
 * painters work in hundredths of a metre around the plant's foot, with y pointing down, so
 * whatever grows upwards has a negative y. Bark goes through PaintLimb, while crowns are lists of
 * clumps that CrownOf scatters and PaintFoliage colours; the table at the end connects painters
 * with names and sizes. Nearly all shapes draw from the easel's random numbers, so one more or one
 * fewer draw changes what is painted after it.
 */
#include <algorithm>

#include "tools/bake-stages/Foliage.hpp"
#include "tools/bake-stages/Thing.hpp"

// ---- foliage

// Traces a round clump of leaves with an irregular edge.
static void TraceClump(cairo_t* pen, double x, double y, double radius, Chance& chance) {
    std::vector<Knot> ring;
    // Larger clumps get more bumps: a radius of 42 gives 7 + 2 = 9. The ring has two points for
    // each, one at 1 to 1.12 times the radius and one in the notch at .86.
    int bumps = 7 + int(radius / 16);
    double turn = chance.Unit();
    for (int i = 0; i < bumps * 2; i++) {
        double angle = (i + turn) * M_PI / bumps, reach = radius * (i % 2 ? .86 : chance.Between(1, 1.12));
        ring.push_back({x + reach * std::cos(angle), y + reach * std::sin(angle) * .9, 0, i % 2 == 1});
    }
    TraceRing(pen, ring);
}

// Works in separate passes over all clumps: first the dark shapes, then the lit ones, then single
// leaves. In a single pass, the dark shape of one clump would cover the light on its neighbours,
// and the crown would fall apart into balls.
void PaintFoliage(Easel& easel, std::vector<Clump> clumps, Color leaf) {
    cairo_t* pen = easel.pen;
    Color deep = Mix(leaf, ShadeOf(ShadeOf(leaf)), .75f), middle = leaf, bright = Mix(leaf, LightOf(leaf), .55f);
    // Lowest clumps first, since y points down; the higher ones then overlap them. The list is a
    // copy, so the caller's order stays as it is.
    std::sort(clumps.begin(), clumps.end(), [](const Clump& a, const Clump& b) { return a.y > b.y; });
    for (const Clump& clump : clumps) {
        TraceClump(pen, clump.x, clump.y, clump.radius, easel.chance);
        Fill(pen, deep);
    }
    for (const Clump& clump : clumps) {
        double radius = clump.radius;
        // Smaller and moved up and to the left, so that a dark rim remains at the lower right. For
        // a radius of 40, the lit shape has 35.6 and moves by 2.8 and 4.4; the bright patch after
        // it has 20 and moves further.
        TraceClump(pen, clump.x - radius * .07, clump.y - radius * .11, radius * .89, easel.chance);
        Fill(pen, Mix(deep, middle, float(easel.chance.Between(.72, 1))));
        TraceClump(pen, clump.x - radius * .24, clump.y - radius * .34, radius * .5, easel.chance);
        Fill(pen, Mix(middle, bright, float(easel.chance.Between(.4, .8))));
    }
    for (const Clump& clump : clumps)
        for (int i = 0; i < 5; i++) {
            // These angles, in radians, run from almost straight left over the top to the upper
            // right, so the leaves lie on the side that the light patches are on.
            double angle = easel.chance.Between(-2.9, -.9), reach = clump.radius * easel.chance.Between(.25, .8);
            TraceOval(pen, clump.x + reach * std::cos(angle), clump.y + reach * std::sin(angle), clump.radius * .1,
                      clump.radius * .055, easel.chance.Between(0, 180));
            Fill(pen, bright.WithAlpha(.8f));
        }
}

std::vector<Clump> CrownOf(Chance& chance, double x, double y, double radiusX, double radiusY, double size) {
    std::vector<Clump> clumps;
    // The number follows the crown's area relative to a clump's: radii of 118 and 86 with size 42
    // give 14 + 4 = 18 clumps. The 4 keeps tiny crowns from being empty.
    int count = int(radiusX * radiusY / (size * size) * 2.6) + 4;
    for (int i = 0; i < count; i++) {
        // Each clump is turned by the golden angle, about 137.5 degrees, from the one before, and
        // the square root spaces them evenly over the area. Without the root, they would crowd in
        // the middle.
        double angle = i * 2.39996, reach = std::sqrt((i + .5) / count);
        clumps.push_back({x + radiusX * reach * std::cos(angle) * chance.Between(.85, 1.1),
                          y + radiusY * reach * std::sin(angle) * chance.Between(.85, 1.1), size * chance.Between(.75, 1.15)});
    }
    return clumps;
}

static void PaintLimb(Easel& easel, const std::vector<Knot>& knots, Color bark, double depth = 5) {
    easel.Tube(knots, bark, {depth, .9, .4, 1.6, .9});
}

// Fans out seven blades from a narrow foot. The middle one is nearly upright, and the outer ones
// lean by .6 of the size and are 30 % shorter: at size 30, they lean by 18, give or take 2.
void PaintTuft(Easel& easel, double x, double y, double size, Color dark, Color tip) {
    cairo_t* pen = easel.pen;
    for (int i = 0; i < 7; i++) {
        double lean = (i - 3) * size * .2 + easel.chance.Between(-2, 2),
               high = size * easel.chance.Between(.6, 1.1) * (1 - std::fabs(i - 3) * .1), foot = x + (i - 3) * size * .09;
        cairo_new_path(pen);
        cairo_move_to(pen, foot - size * .07, y);
        cairo_curve_to(pen, foot - size * .03, y - high * .5, foot + lean * .5, y - high * .8, foot + lean, y - high);
        cairo_curve_to(pen, foot + lean * .6 + size * .06, y - high * .6, foot + size * .07, y - high * .3, foot + size * .08, y);
        cairo_close_path(pen);
        FillVertical(pen, y - high, y, {{0, Mix(dark, tip, float(easel.chance.Between(.5, 1)))}, {1, dark}});
    }
}

// ---- trees

static void PaintPine(Easel& easel) {
    cairo_t* pen = easel.pen;
    Chance& chance = easel.chance;
    double height = chance.Between(440, 490), width = chance.Between(88, 108);
    // Variant 1 has 10 tiers, variants 0 and 2 have 8.
    int tiers = 8 + easel.variant % 2 * 2;
    // The trunk ends at 30 % of the height, because the tiers hide everything above.
    PaintLimb(easel, {{0, 4, 9}, {0, -height * .3, 6}}, easel.look.bark);
    Color needle = easel.look.needle, deep = ShadeOf(needle);
    for (int i = 0; i < tiers; i++) {
        // Goes from the lowest tier to the top, so that each tier covers the upper part of the one
        // below.
        double share = double(i) / tiers, y = -height * (.09 + .83 * share),
               half = width * std::pow(1 - share, .85) * chance.Between(.9, 1.1) + 7;
        // A tier is taller than the step to the next one, which closes the gaps between them. With
        // 8 tiers and a height of 464, the step is 48 and the apex is 101 above the tier's base;
        // the last apex is at about 480, within the 5.1 metres of the table.
        double apex = y - height / tiers * 1.75, lean = chance.Between(-4, 4);
        std::vector<Knot> skirt{{lean, apex}};
        int teeth = 4 + int(half / 22);
        // Each side is listed from the shoulder to the outer tip and then tooth by tooth to the
        // middle. The left side is reversed, so that the outline runs down on the right, back
        // through the middle and up on the left to the apex.
        for (int side : {1, -1}) {
            std::vector<Knot> edge;
            edge.push_back({side * half * .45, y - height / tiers * .62});
            edge.push_back({side * half * 1.02, y + chance.Between(4, 10)});
            for (int k = teeth; k > 0; k--) {
                double along = half * (k - .5) / teeth;
                edge.push_back({side * (along + 2), y - half * .05 - 6});
                edge.push_back({side * (along - half * .28 / teeth), y + chance.Between(3, 11) * (1 - along / half * .4)});
            }
            if (side < 0) std::reverse(edge.begin(), edge.end());
            skirt.insert(skirt.end(), edge.begin(), edge.end());
        }
        // The shadow is the tier's own outline, moved right and down. It must be painted before
        // the tier, which then hides all but the lower fringe.
        PaintUpon(pen, [&] {  // shadows on the branches below
            cairo_save(pen);
            cairo_translate(pen, 4, 13);
            TracePolygon(pen, skirt);
            cairo_restore(pen);
            Fill(pen, deep.WithAlpha(.75f));
        });
        TracePolygon(pen, skirt);
        // Tiers get lighter towards the top, as `share` grows.
        Color tone = Mix(Mix(needle, deep, .35f), Mix(needle, LightOf(needle), .22f), float(share));
        FillLinear(pen, {float(-half), float(apex)}, {float(half), float(y)},
                   {{0, Mix(tone, LightOf(tone), .4f)}, {.45, tone}, {1, Mix(tone, deep, .8f)}});
        for (int k = 0; k < teeth; k++) {  // single branches in the light
            // Only negative x, the side on which the gradient is light.
            double x = -half * chance.Between(.1, .8), top = y - height / tiers * chance.Between(.1, .5);
            cairo_move_to(pen, x, top);
            cairo_line_to(pen, x - half * .12, top + 13);
            Stroke(pen, 2.4, Mix(tone, LightOf(tone), .6f).WithAlpha(.55f));
        }
    }
}

static void PaintRoundTree(Easel& easel, Color leaf) {
    Chance& chance = easel.chance;
    Color bark = easel.look.bark;
    double lean = chance.Between(-16, 16), fork = -chance.Between(120, 170);
    // The two roots and the trunk meet near the ground; the trunk comes after them and covers the
    // joint.
    PaintLimb(easel, {{-30, 5, 5}, {-9, -14, 12}, {0, -40, 14}}, bark);
    PaintLimb(easel, {{32, 5, 5}, {10, -14, 12}, {0, -40, 14}}, bark);
    PaintLimb(easel, {{0, 2, 19}, {lean * .4, -70, 13}, {lean, fork, 12}, {lean * 2, fork - 110, 7}}, bark, 7);
    PaintLimb(easel, {{lean, fork, 9}, {-60, fork - 50, 6}, {-110, fork - 90, 3}}, bark);
    PaintLimb(easel, {{lean, fork + 10, 8}, {64, fork - 60, 6}, {105, fork - 110, 3}}, bark);
    // The crown's centre is above the ends of the side branches, and it is painted after all wood,
    // so that it hides where they stop.
    double middle = fork - 130;
    std::vector<Clump> crown = CrownOf(chance, lean, middle, 118, 86, 42);
    // Two lower, smaller crowns widen the outline at the sides. They join the same list, because
    // PaintFoliage can only sort and shade the tree as a whole if it gets all clumps at once.
    for (double side : {-1., 1.}) {
        std::vector<Clump> wing = CrownOf(chance, side * 112, middle + chance.Between(25, 60), 52, 34, 30);
        crown.insert(crown.end(), wing.begin(), wing.end());
    }
    PaintFoliage(easel, crown, leaf);
}
static void PaintLeafTree(Easel& easel) { PaintRoundTree(easel, easel.look.leaf); }
static void PaintBlossomTree(Easel& easel) { PaintRoundTree(easel, easel.look.blossom); }

// Paints one limb and calls itself for the forks at its end. The middle knot is moved at a right
// angle to the limb by up to 12 % of its length, which gives a slight bend.
static void PaintBranch(Easel& easel, double x, double y, double angle, double length, double width, int depth) {
    double toX = x + length * std::cos(angle), toY = y + length * std::sin(angle),
           bend = easel.chance.Between(-.12, .12) * length;
    PaintLimb(easel,
              {{x, y, width},
               {(x + toX) / 2 - bend * std::sin(angle), (y + toY) / 2 + bend * std::cos(angle), width * .82},
               {toX, toY, width * .62}},
              easel.look.bark, width * .5);
    if (!depth) return;
    // Three forks near the trunk and two further out. A depth of 4, as in PaintDeadTree, gives 1 +
    // 3 + 9 + 18 + 36 = 67 limbs.
    int forks = depth > 2 ? 3 : 2;
    // The offsets are centred on the parent's direction: -.5 and .5 for two forks, -1, 0 and 1 for
    // three. A fork starts at .58 of the parent's width, slightly thinner than the parent's end at
    // .62, so that no step sticks out.
    for (int i = 0; i < forks; i++)
        PaintBranch(easel, toX, toY,
                    angle + (i - (forks - 1) / 2.) * easel.chance.Between(.6, .95) + easel.chance.Between(-.1, .1),
                    length * easel.chance.Between(.6, .78), width * .58, depth - 1);
}
static void PaintDeadTree(Easel& easel) {
    PaintLimb(easel, {{-34, 5, 4}, {-10, -12, 11}, {0, -36, 13}}, easel.look.bark);
    PaintLimb(easel, {{36, 5, 4}, {12, -12, 10}, {0, -36, 13}}, easel.look.bark);
    PaintBranch(easel, 0, 0, -M_PI / 2 + easel.chance.Between(-.12, .12), 150, 18, 4);
}

static void PaintBamboo(Easel& easel) {
    cairo_t* pen = easel.pen;
    Chance& chance = easel.chance;
    Color green = Mix(easel.look.leaf, easel.look.grassTip, .35f);
    for (int stalk = 0; stalk < 5; stalk++) {
        double x = (stalk - 2) * 24 + chance.Between(-8, 8), height = chance.Between(340, 480), lean = chance.Between(-26, 26),
               width = chance.Between(5, 7.5);
        Color tone = Mix(green, ShadeOf(green), float(chance.Between(0, .5)));
        // A section is 42 long but the next one starts after 44, and the gap of 2 shows as a
        // joint. `min` ends the last section exactly at the stalk's height.
        for (double at = 0; at < height; at += 44) {
            double from = at / height, to = std::min(1., (at + 42) / height);
            // The lean grows with the square of the height, so the stalk is upright at the foot
            // and bends at the top.
            easel.Tube({{x + lean * from * from, -at, width * (1 - from * .4)},
                        {x + lean * to * to, -height * to, width * (1 - to * .4)}},
                       tone, {4, .8, .5, 1.4, .8});
        }
        for (int i = 0; i < 9; i++) {
            // Repeats the stalk's curve, so that the leaves start on it; a change to one formula
            // needs the same change in the other.
            double share = chance.Between(.35, 1), fromX = x + lean * share * share, fromY = -height * share,
                   side = chance.Side();
            for (int k = 0; k < 4; k++) {
                // `angle` is a slope here: a leaf of length 30 with .5 ends 15 below its start.
                double angle = chance.Between(.1, 1), length = chance.Between(22, 40);
                cairo_new_path(pen);
                cairo_move_to(pen, fromX, fromY);
                cairo_curve_to(pen, fromX + side * length * .4, fromY - 5, fromX + side * length * .8,
                               fromY + length * angle * .4, fromX + side * length, fromY + length * angle);
                cairo_curve_to(pen, fromX + side * length * .6, fromY + length * angle * .6, fromX + side * length * .3,
                               fromY + 7, fromX, fromY);
                Fill(pen, Mix(ShadeOf(green), Mix(green, LightOf(green), .4f), float(chance.Unit())));
            }
        }
    }
}

static void PaintBush(Easel& easel) {
    // A flat crown close to the ground, without any wood.
    PaintFoliage(easel, CrownOf(easel.chance, 0, -26, 74, 24, 24), Mix(easel.look.leaf, easel.look.grass, .4f));
}

// Paints a jungle tree, with high roots, a flat crown and vines.
static void PaintGiantTree(Easel& easel) {
    cairo_t* pen = easel.pen;
    Chance& chance = easel.chance;
    Color bark = easel.look.bark;
    // The roots must come before the trunk, which covers the place where they all meet. The outer
    // ones climb higher: the third starts about 146 from the middle and reaches the trunk's side
    // at a height of 150.
    for (double side : {-1., 1.})
        for (int i = 0; i < 3; i++) {
            double reach = side * (70 + i * 38) * chance.Between(.85, 1.15);
            PaintLimb(easel, {{reach, 6, 5}, {reach * .6, -26 - i * 8., 12}, {side * 16, -90 - i * 30., 17}, {0, -190, 20}}, bark,
                      8);
        }
    PaintLimb(easel, {{0, -30, 36}, {6, -200, 30}, {-4, -380, 27}, {0, -520, 20}}, bark, 13);
    PaintLimb(easel, {{0, -400, 16}, {-90, -470, 11}, {-170, -510, 5}}, bark, 7);
    PaintLimb(easel, {{0, -420, 15}, {100, -490, 10}, {180, -520, 5}}, bark, 7);
    std::vector<Clump> crown = CrownOf(chance, 0, -580, 190, 62, 50);
    for (double side : {-1., 1.}) {
        std::vector<Clump> wing = CrownOf(chance, side * 175, -525, 80, 34, 38);
        crown.insert(crown.end(), wing.begin(), wing.end());
    }
    PaintFoliage(easel, crown, easel.look.leaf);
    // Vines come after the crown and hang in front of it. They start inside its lower part, and
    // even the longest, 250 from a start at 490, ends 240 above the ground.
    for (int i = 0; i < 11; i++) {
        double x = chance.Between(-210, 210), top = -chance.Between(490, 540), length = chance.Between(60, 250);
        cairo_move_to(pen, x, top);
        cairo_curve_to(pen, x + 8, top + length * .3, x - 10, top + length * .7, x + chance.Between(-6, 6), top + length);
        Stroke(pen, 3, ShadeOf(easel.look.leaf));
        for (double at = 14; at < length; at += 13) {
            TraceOval(pen, x + chance.Between(-6, 6), top + at, 6, 3.4, chance.Between(-50, 50));
            Fill(pen, Mix(ShadeOf(easel.look.leaf), easel.look.leaf, float(chance.Unit())));
        }
    }
}

static void PaintFern(Easel& easel) {
    cairo_t* pen = easel.pen;
    Chance& chance = easel.chance;
    for (int frond = 0; frond < 11; frond++) {
        // Multiplying by 7 modulo 11 visits all 11 directions once, but in mixed order: 0, 7, 3,
        // 10 and so on. Neighbouring fronds therefore overlap irregularly instead of like a stack
        // of cards.
        double angle = -M_PI * (.08 + .84 * ((frond * 7) % 11) / 10.), length = chance.Between(70, 105);
        Color tone = Mix(ShadeOf(easel.look.leaf), Mix(easel.look.leaf, easel.look.grassTip, .5f), float(chance.Between(.1, 1)));
        double x = 0, y = 0;
        for (int i = 0; i < 14; i++) {
            // Bends the frond towards the ground on its own side, and more so near the tip. The
            // lowest one on the right starts at about -.25 radians, slightly upwards, and ends at
            // .85, pointing down.
            double along = i / 13., bend = angle + along * along * (std::cos(angle) > 0 ? 1.1 : -1.1);
            x += length / 14 * std::cos(bend);
            y += length / 14 * std::sin(bend);
            // Leaflets grow from 12 at the foot to 23 at about 30 % of the frond, then shrink to
            // 3. `min` stops the sine at half a turn, since beyond it the length would become
            // negative.
            double leaf = 20 * std::sin(std::min(1., along * 1.2 + .15) * M_PI) + 3;
            for (double side : {-1., 1.}) {
                double out = bend + side * 1.05;
                TracePolygon(pen,
                             {{x, y},
                              {x + leaf * std::cos(out), y + leaf * std::sin(out)},
                              {x + 6 * std::cos(bend), y + 6 * std::sin(bend)}});
                Fill(pen, side > 0 ? tone : Mix(tone, LightOf(tone), .3f));
            }
        }
    }
}

static void PaintReeds(Easel& easel) {
    for (int i = 0; i < 34; i++) {
        // Blades get shorter towards the sides, down to 35 % at 130 from the middle, and `x * .2`
        // makes them lean outwards there, so that the clump spreads like a fan.
        double x = easel.chance.Between(-130, 130), high = 210 * easel.chance.Between(.45, 1) * (1 - std::fabs(x) / 200),
               bend = easel.chance.Between(-50, 50) + x * .2;
        cairo_new_path(easel.pen);
        cairo_move_to(easel.pen, x - 6, 8);
        cairo_curve_to(easel.pen, x - 5, -high * .5, x + bend * .35, -high * .8, x + bend, -high);
        cairo_curve_to(easel.pen, x + bend * .5 + 7, -high * .65, x + 8, -high * .3, x + 8, 8);
        cairo_close_path(easel.pen);
        Fill(easel.pen, Mix(ShadeOf(easel.look.grass), easel.look.grass, float(easel.chance.Unit())));
    }
}

// Paints a branch that reaches into the view from the top, and hangs to the right.
static void PaintBough(Easel& easel) {
    Chance& chance = easel.chance;
    std::vector<Clump> leaves;
    // A lambda has no name to call itself by, so it gets itself as its first argument.
    auto grow = [&](auto&& grow, double x, double y, double angle, double length, double width, int depth) -> void {
        double toX = x + length * std::cos(angle), toY = y + length * std::sin(angle);
        PaintLimb(easel, {{x, y, width}, {toX, toY, width * .66}}, easel.look.bark, width * .4);
        // Only the outer three levels carry blossoms, which leaves the thick wood bare. Of 31
        // limbs, 28 add 4 clumps each, so 112 are painted together once the wood is done.
        if (depth < 3)
            for (int i = 0; i < 4; i++)
                leaves.push_back({toX + chance.Between(-38, 38), toY + chance.Between(-26, 34), chance.Between(15, 31)});
        if (depth)
            for (int i = 0; i < 2; i++)
                grow(grow, toX, toY, angle + chance.Between(-.6, .62) + .06, length * chance.Between(.68, .9), width * .62,
                     depth - 1);
    };
    grow(grow, -330, -240, .28, 150, 17, 4);
    // The branch starts above the visible area of the narrowest windows.
    PaintLimb(easel, {{-455, -405, 24}, {-415, -320, 22}, {-330, -242, 18}, {-258, -219, 15}}, easel.look.bark, 7);
    // Drawn on the glowing layer, so that it keeps its colour against the light.
    Easel bright{easel.shine, easel.shine, easel.look, chance, easel.variant};
    // Multiplying by the ambient light tints the blossoms here, so that they still match a dark or
    // coloured scene.
    PaintFoliage(bright, leaves, easel.look.blossom * easel.look.ambient);
}

// The columns are name, width and height in metres, number of variants and painter. Bough also
// sets `below`, because its twigs can hang lower than its foot.
const std::vector<Thing> trees{
    {"Pine", 2.4f, 5.1f, 3, PaintPine},
    {"Tree", 3.9f, 4.4f, 3, PaintLeafTree},
    {"Blossom", 3.9f, 4.4f, 2, PaintBlossomTree},
    {"DeadTree", 4.6f, 5.2f, 2, PaintDeadTree},
    {"Bamboo", 2.4f, 5, 2, PaintBamboo},
    {"GiantTree", 5.6f, 7.2f, 2, PaintGiantTree},
    {"Bush", 2.2f, .9f, 3, PaintBush},
    {"Fern", 2.3f, 1.3f, 2, PaintFern},
    {"Reeds", 3, 2.2f, 3, PaintReeds},
    {"Bough", 7, 3.4f, 2, PaintBough, 2},
};
