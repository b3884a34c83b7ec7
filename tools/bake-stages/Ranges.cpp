// Mountains, hills and undergrowth, from far to near.
#include <algorithm>

#include "tools/bake-stages/Foliage.hpp"
#include "tools/bake-stages/Strip.hpp"
#include "tools/bake-stages/Thing.hpp"

// Traces the outline of land: from the strip's left end to its right end, then along the bottom.
template <class F> static void TraceLand(cairo_t* pen, double length, F&& heightAt, double bottom = 400) {
    cairo_new_path(pen);
    cairo_move_to(pen, -length * .1, bottom);
    // Heights count upwards while cairo's y grows downwards, hence the minus. The outline
    // overhangs the strip by a tenth of its length at both ends.
    for (double x = -length * .1; x <= length * 1.1; x += 4) cairo_line_to(pen, x, -heightAt(x));
    cairo_line_to(pen, length * 1.1, bottom);
    cairo_close_path(pen);
}

struct Peak {
    // The width counts to one side only: the slope ends width * length away from the summit on the
    // left and on the right.
    double at, height, width;  // position and width as fractions of the strip's length
};

static void PaintRange(Easel& easel, double length, const std::vector<Peak>& peaks, double lift, Color rock, int seed) {
    cairo_t* pen = easel.pen;
    auto heightAt = [&](double x) {
        double height = 0;
        for (const Peak& peak : peaks) {
            // std::remainder measures to the nearest copy of the peak, so a mountain cut by one
            // end of the strip goes on at the other. For the peak at .02 with width .16, x at .98
            // of the length gives away = .25 and a height of 330 * .75^1.2, about 234.
            double away = std::fabs(std::remainder(x - peak.at * length, length)) / (peak.width * length);
            // Taking the highest slope instead of a sum keeps overlapping summits at their given
            // heights. The inner max must come before pow, which yields NaN for a negative base
            // with this exponent.
            height = std::max(height, peak.height * std::pow(std::max(0., 1 - away), 1.2));
        }
        return lift + height + 46 * (Fractal(x / length * 24, seed, 24) - .5);
    };
    TraceLand(pen, length, heightAt);
    FillVertical(pen, -620, 0, {{0, rock}, {1, Mix(rock, ShadeOf(rock), .3f)}});
    bool isLitLeft = easel.look.sun.x <= 0;
    PaintUpon(pen, [&] {
        for (const Peak& peak : peaks) {  // the peak's sunny side, interrupted by ridges, with snow above
            double x = peak.at * length, top = -heightAt(x), side = isLitLeft ? -1 : 1, half = peak.width * length;
            // Seeded by the peak's own position and not taken from easel.chance, so a peak keeps
            // its ridge when others are added or removed.
            Chance chance(uint32_t(x) + 17);
            std::vector<Knot> edge;
            // The edge zigzags down from the summit, wider with each step, and drifts by 5 per
            // step towards the sunny side. It is made before PaintAround, so its shape stays the
            // same however often the callback runs.
            for (int i = 0; i <= 11; i++)
                edge.push_back({x + (i % 2 ? 15 : -11) * (1 + i * .25) * chance.Between(.7, 1.3) + side * i * 5,
                                top - 4 + i * peak.height * .1});
            PaintAround(easel, length, [&] {
                std::vector<Knot> face = edge;
                face.push_back({x + side * half * 1.1, -lift});
                face.push_back({x + side * half * .6, top - 20});
                TracePolygon(pen, face);
                FillVertical(pen, top, top + peak.height,
                             {{0, easel.look.light.WithAlpha(.62f)}, {1, easel.look.light.WithAlpha(.06f)}});
                if (peak.height < 260) return;
                double snow = peak.height * .3;
                std::vector<Knot> cap{{x, top - 12}};
                for (int i = 0; i <= 8; i++)
                    cap.push_back({x + (i / 4. - 1) * half * .34, top + snow * (i % 2 ? .62 : 1.05) + std::fabs(i - 4) * 3});
                TracePolygon(pen, cap);
                Fill(pen, Mix(Hex("ffffff"), rock, .22f).WithAlpha(.55f));
            });
        }
    });
}
static void PaintPeaks(Easel& easel, double length) {
    // The hazier range stands 40 higher and must be painted first, so that the near one covers its
    // foot. The near peaks stand in the gaps between the far ones.
    PaintRange(easel, length, {{.02, 330, .16}, {.2, 250, .13}, {.45, 390, .17}, {.7, 300, .15}, {.86, 210, .12}}, 60,
               Mix(easel.look.peak, easel.look.haze, .35f), 5);
    PaintRange(easel, length, {{.11, 240, .15}, {.33, 190, .12}, {.58, 230, .15}, {.79, 330, .15}, {.95, 170, .1}}, 20,
               easel.look.peak, 9);
}
static void PaintCliffs(Easel& easel, double length) {  // steep cliffs with flat tops
    cairo_t* pen = easel.pen;
    for (int row = 0; row < 2; row++) {
        Color rock = Mix(easel.look.peak, easel.look.haze, row ? 0 : .4f);
        auto heightAt = [&](double x) {
            double step = Fractal(x / length * 9, 31 + row * 7, 9, 2);
            // The noise is cut into terraces of 420 / 7 = 60. The ninth power holds share near
            // zero over most of a terrace and then lifts it steeply: a step of .5 gives flat = 3/7
            // and share = .5, which adds only about .1 to the terrace's 180. As share nears 1, the
            // wall meets the next terrace.
            double flat = std::floor(step * 7) / 7, share = step * 7 - std::floor(step * 7);
            return (row ? 60 : 160) + 420 * (flat + std::pow(share, 9) / 7) + 10 * Fractal(x / length * 60, 3, 60);
        };
        TraceLand(pen, length, heightAt);
        FillVertical(pen, -560, 0, {{0, Mix(rock, LightOf(rock), .25f)}, {1, rock}});
        PaintUpon(pen, [&] {
            for (int i = 0; i < 70; i++) {
                double x = easel.chance.Between(0, length), top = -heightAt(x) + easel.chance.Between(4, 60),
                       fall = easel.chance.Between(40, 170);
                TracePolygon(pen, {{x, top}, {x + 12, top}, {x + 4, top + fall}});
                Fill(pen, ShadeOf(rock).WithAlpha(.28f));
            }
        });
    }
}

static void PaintHillsWith(Easel& easel, double length, const char* tree, int count, double size) {
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    for (int row = 0; row < 2; row++) {
        auto heightAt = [&](double x) {
            return (row ? 20 : 80) + (row ? 130 : 170) * Fractal(x / length * 5, 21 + row * 9, 5, 4);
        };
        Color green = Mix(Mix(look.grass, look.needle, .45f), look.haze, row ? 0 : .3f);
        TraceLand(pen, length, heightAt);
        FillVertical(pen, -240, 40, {{0, green}, {1, Mix(green, ShadeOf(green), .5f)}});
        // Without a tree name, or if the name isn't found, thing is null and the loop never runs.
        // PaintHills relies on this to pass a count of 0, which is a divisor below.
        const Thing* thing = tree ? Thing::Find(tree) : nullptr;
        for (int i = 0; thing && i < count; i++) {
            // Each tree keeps to its own slot of length / count, so neighbours stand at least a
            // fifth of a slot apart.
            double x = (i + easel.chance.Between(.1, .9)) * length / count,
                   height = size * easel.chance.Between(.6, 1.15) * (row ? 1 : .7);
            if (Noise(x / length * 9, 77 + row, 9) < .3) continue;
            PaintAround(easel, length, [&] {
                // The move must come before the scaling, because x and the height are in the
                // strip's units. The extra 6 sinks the foot into the hill, so it doesn't hover
                // where the ground slopes.
                cairo_translate(pen, x, -heightAt(x) + 6);
                cairo_scale(pen, height / thing->height, height / thing->height);
                thing->paint(easel);
            });
        }
    }
}
static void PaintHills(Easel& easel, double length) { PaintHillsWith(easel, length, nullptr, 0, 0); }
static void PaintPineHills(Easel& easel, double length) { PaintHillsWith(easel, length, "Pine", 56, 1.1); }
static void PaintTreeHills(Easel& easel, double length) { PaintHillsWith(easel, length, "Tree", 30, 1); }
static void PaintDeadHills(Easel& easel, double length) { PaintHillsWith(easel, length, "DeadTree", 16, 1.2); }

static void PaintThicket(Easel& easel, double length) {  // bushes in front of the forest
    std::vector<Clump> clumps;
    for (int i = 0; i < 70; i++) {
        double x = (i + easel.chance.Unit()) * length / 70, radius = easel.chance.Between(26, 46);
        clumps.push_back({x, -radius * .2 - 46 * Noise(x / length * 8, 5, 8), radius});
    }
    Color leaf = Mix(easel.look.leaf, easel.look.needle, .5f);
    PaintAround(easel, length, [&] { PaintFoliage(easel, clumps, leaf); });
    // The ground below the bushes comes last and so covers what hangs below 0. It runs from one
    // length before the strip to one length after it.
    TraceBox(easel.pen, {float(-length), 0, float(length * 3), 300});
    FillVertical(easel.pen, -20, 120, {{0, ShadeOf(leaf)}, {1, ShadeOf(ShadeOf(leaf))}});
}

static void PaintBank(Easel& easel, double length) {  // the slope behind the road
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    auto heightAt = [&](double x) { return 26 + 44 * Fractal(x / length * 5, 61, 5, 3); };
    TraceLand(pen, length, heightAt);
    Color green = Mix(look.grass, ShadeOf(look.grass), .25f);
    FillVertical(pen, -80, 30, {{0, Mix(green, look.grassTip, .3f)}, {1, ShadeOf(green)}});
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 60; i++) {
            // Each row starts 16 further down the slope than the one before and is painted over
            // it. Its tufts are larger and darker: fade goes .25, .45, .65, and the share of
            // grassTip .5, .3, .1.
            double x = (i + easel.chance.Unit()) * length / 60, y = -heightAt(x) + 8 + row * 16,
                   size = easel.chance.Between(14, 26) * (.8 + row * .2);
            float fade = .25f + .2f * row;
            PaintAround(easel, length, [&] {
                PaintTuft(easel, x, y, size, Mix(green, ShadeOf(green), fade), Mix(green, look.grassTip, .75f - fade));
            });
        }
}

static void PaintWallLine(Easel& easel, double length) {  // a fortress along the horizon
    const Thing *rampart = Thing::Find("Rampart"), *tower = Thing::Find("Tower");
    auto stand = [&](const Thing& thing, double x, double scale, int variant) {
        easel.variant = variant;
        PaintAround(easel, length, [&] {
            // The thing paints through the easel, so both of its pens need the same move and
            // scale, or the shine would not lie on the body.
            for (cairo_t* pen : {easel.body.pen, easel.shine.pen}) {
                cairo_translate(pen, x, 6);
                cairo_scale(pen, scale, scale);
            }
            thing.paint(easel);
        });
    };
    for (double x : {.2, .45, .7, .95}) stand(*tower, length * x, .62, x > .5);
    // The scale makes 399 of the rampart's units fill an eighth of the strip, so the eight stand
    // edge to edge. They cover the feet of the towers above; the smaller towers below are painted
    // over them.
    for (int i = 0; i < 8; i++) stand(*rampart, length * (i + .5) / 8, length / 8 / 399, 0);
    for (double x : {.08, .33, .83}) stand(*tower, length * x, .5, 1);
}

const std::vector<Strip> ranges{
    {"Peaks", 30, 6, 1, PaintPeaks},
    {"Cliffs", 30, 6.4f, 1, PaintCliffs},
    {"Hills", 24, 3, 1, PaintHills},
    {"PineHills", 24, 3.6f, 1, PaintPineHills},
    {"TreeHills", 24, 3.4f, 1, PaintTreeHills},
    {"DeadHills", 24, 3.4f, 1, PaintDeadHills},
    {"WallLine", 24, 5, 1, PaintWallLine},
    {"Thicket", 14, 1.4f, 1, PaintThicket},
    {"Bank", 12, 1.2f, .6f, PaintBank},
};
