/*
 * Paints the sky as a strip and what hangs in it as separate things: the sun or moon, clouds,
 * stars, rays and mist. The paint functions take their colours from easel.look and their variation
 * from easel.chance, so the order of the random draws is part of the picture. The look's clouds
 * value decides both whether PaintSky adds a thin veil and which shape PaintCloud paints. The
 * tables at the end tie the functions to names, sizes and variant counts.
 */
#include "tools/bake-stages/Strip.hpp"
#include "tools/bake-stages/Thing.hpp"

// Paints the whole sky. It is baked small and drawn large, so it only contains soft shapes.
static void PaintSky(Easel& easel, double length) {
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    TraceBox(pen, {0, -1400, float(length), 1600});
    FillVertical(pen, -1000, -200, {{0, look.top}, {.36, look.high}, {.72, look.low}, {1, look.horizon}});
    // The look gives the sun's place from the middle of the strip, with y upwards, in units of
    // 100: a sun.x of -3 lies 300 to the left.
    double sunX = length / 2 + look.sun.x * 100, sunY = -look.sun.y * 100;
    DrawGlow(pen, sunX, sunY, 1000, look.glow.WithAlpha(look.glow.a * .5f));
    DrawGlow(pen, sunX, sunY, 420, look.glow.WithAlpha(look.glow.a * .6f));
    if (look.clouds == CloudKind::None) return;
    // The veil has a canvas of its own so that the blur softens the clouds alone. It takes over
    // the pen's matrix, so the same coordinates hit the same places.
    Canvas veil(easel.body.width, easel.body.height);  // thin high clouds
    cairo_matrix_t matrix;
    cairo_get_matrix(pen, &matrix);
    cairo_set_matrix(veil.pen, &matrix);
    for (int i = 0; i < 46; i++) {
        double y = -easel.chance.Between(300, 1000), x = easel.chance.Between(0, length), half = easel.chance.Between(120, 420);
        TraceOval(veil.pen, x, y, half, half * easel.chance.Between(.05, .11));
        Fill(veil.pen,
             Mix(look.cloud, look.cloudShade, float(easel.chance.Unit())).WithAlpha(look.clouds == CloudKind::Cover ? .5f : .2f));
    }
    Blur(veil, 3);
    cairo_save(pen);
    // The veil already has the body's size in pixels. Under the pen's own matrix it would be
    // scaled a second time.
    cairo_identity_matrix(pen);
    cairo_set_source_surface(pen, veil.surface, 0, 0);
    cairo_paint(pen);
    cairo_restore(pen);
}

static void PaintSun(Easel& easel) {
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    constexpr double radius = 100;
    // The halo is mostly hidden by the disc painted next: its stop at .66 * 148, about 98, lies
    // just inside the disc's radius of 100. What shows is a ring that fades from about .42 to
    // nothing.
    TraceCircle(pen, 0, -150, 148);
    FillRadial(pen, 0, -150, 148,
               {{0, look.sunColor.WithAlpha(.9f)}, {.66, look.sunColor.WithAlpha(.42f)}, {1, look.sunColor.WithAlpha(0)}});
    TraceCircle(pen, 0, -150, radius);
    Fill(pen, look.sunColor);
    if (look.moon <= 0) return;
    PaintUpon(pen, [&] {
        struct {
            double x, y, size;
        } spots[] = {{-34, -180, 21}, {22, -196, 13}, {36, -140, 25}, {-20, -120, 15}, {4, -158, 9}, {-58, -140, 10}};
        for (auto& spot : spots) {
            TraceCircle(pen, spot.x, spot.y, spot.size);
            Fill(pen, Mix(look.sunColor, look.high, .28f).WithAlpha(.55f));
        }
    });
    if (look.moon >= 1) return;
    cairo_save(pen);  // the sky is visible through the dark side of the moon
    // DEST_OUT takes away what is already painted, so only the opacity of the black fill counts,
    // not its colour. The clip keeps the halo outside the disc, and the restore ends both the clip
    // and the operator.
    cairo_set_operator(pen, CAIRO_OPERATOR_DEST_OUT);
    TraceCircle(pen, 0, -150, radius + 1);
    cairo_clip(pen);
    // The smaller the shift, the more of the disc goes: moon = .5 moves the eraser 72 to the
    // right, .75 only 36, which leaves a thinner crescent at the lower left. From 1 on, the return
    // above keeps the disc whole.
    TraceCircle(pen, radius * 1.44 * (1 - look.moon), -150 - radius * .2, radius * 1.02);
    Fill(pen, Hex("000000"));
    cairo_restore(pen);
}

static void PaintStreak(Easel& easel) {
    Chance& chance = easel.chance;
    const StageLook& look = easel.look;
    double half = chance.Between(270, 330);
    for (int layer = 0; layer < 3; layer++) {
        double shift = chance.Between(-90, 90), reach = half * chance.Between(.5, 1), thick = chance.Between(14, 27),
               y = -60 + layer * 12;
        std::vector<Knot> spine;
        // The sine makes the streak thickest at its middle knot, where (4 + .25) / 8.5 = .5, and
        // equally thin at both ends. The added .6 keeps the ends from shrinking to nothing.
        for (int i = 0; i <= 8; i++)
            spine.push_back({shift + reach * (i / 4. - 1), y + chance.Between(-5, 5),
                             thick * std::sin((i + .25) / 8.5 * M_PI) * chance.Between(.7, 1.2) + .6});
        TraceTube(easel.pen, spine);
        FillVertical(easel.pen, y - thick, y + thick, {{0, look.cloud.WithAlpha(.85f)}, {1, look.cloudShade.WithAlpha(.7f)}});
    }
    Blur(easel.body, 1);
}
static void PaintHeap(Easel& easel) {
    cairo_t* pen = easel.pen;
    Chance& chance = easel.chance;
    const StageLook& look = easel.look;
    struct Puff {
        double x, y, radius;
    };
    std::vector<Puff> puffs;
    double half = chance.Between(150, 230);
    for (int i = 0; i < 13; i++) {
        // The squared cosine heaps the cloud up in the middle: before the random factor the radius
        // is 86 there and about 29 at the ends.
        double x = half * (i / 6. - 1), radius = (26 + 60 * std::pow(std::cos(x / half * 1.35), 2)) * chance.Between(.75, 1.15);
        puffs.push_back({x, -26 - radius * .55, radius});
    }
    TraceOval(pen, 0, -24, half * 1.16, 22);
    Fill(pen, look.cloudShade);
    for (auto& puff : puffs) {
        TraceCircle(pen, puff.x, puff.y, puff.radius);
        Fill(pen, look.cloudShade);
    }
    PaintUpon(pen, [&] {
        // Each tone goes over all puffs before the next begins; otherwise the darker tone of one
        // puff would cover the light of its neighbour. The circles move up and to the left as they
        // shrink.
        for (double share : {.9, .66})
            for (auto& puff : puffs) {
                TraceCircle(pen, puff.x - puff.radius * (1 - share) * .6, puff.y - puff.radius * (1 - share) * 1.15,
                            puff.radius * share);
                Fill(pen, Mix(look.cloudShade, look.cloud, share > .8 ? .55f : 1));
            }
        TraceBox(pen, {-400, -70, 800, 90});
        FillVertical(pen, -70, 0, {{0, look.cloudShade.WithAlpha(0)}, {1, look.cloudShade.WithAlpha(.85f)}});
    });
    Blur(easel.body, .8);
}
static void PaintCover(Easel& easel) {  // dark clouds of bad weather
    Chance& chance = easel.chance;
    const StageLook& look = easel.look;
    for (int layer = 0; layer < 2; layer++)
        for (int i = 0; i < 15; i++) {
            double x = (i / 7. - 1) * 330 + chance.Between(-20, 20),
                   radius = (58 + 30 * std::cos(x / 330 * 1.5)) * chance.Between(.7, 1.2) * (layer ? .72 : 1),
                   y = -110 + layer * 20 + chance.Between(-14, 14);
            TraceOval(easel.pen, x, y, radius * 1.3, radius * .62);
            FillVertical(easel.pen, y - radius * .6, y + radius * .6,
                         {{0, Mix(look.cloud, look.cloudShade, layer * .4f)}, {1, look.cloudShade}});
        }
    Blur(easel.body, 3);
}
static void PaintCloud(Easel& easel) {
    switch (easel.look.clouds) {
        case CloudKind::Heaps: return PaintHeap(easel);
        case CloudKind::Cover: return PaintCover(easel);
        // None ends up here too, so a cloud placed under a clear sky is a streak.
        default: return PaintStreak(easel);
    }
}

static void PaintStars(Easel& easel) {
    for (int i = 0; i < 60; i++) {
        double x = easel.chance.Between(-290, 290), y = -easel.chance.Between(10, 390),
               size = std::pow(easel.chance.Unit(), 4) * 2.2 + .9;
        Color color = Mix(Hex("ffffff"), easel.chance.Is(.5) ? Hex("bcd4ff") : Hex("ffe6c0"), float(easel.chance.Unit()));
        TraceCircle(easel.pen, x, y, size);
        Fill(easel.pen, color.WithAlpha(float(easel.chance.Between(.35, 1))));
        // The fourth power keeps most stars small. Only a draw above about .877 reaches 2.2, since
        // .877^4 * 2.2 + .9 = 2.2, and gets the cross of two thin ovals.
        if (size < 2.2) continue;
        for (bool isUpright : {false, true}) {
            TraceOval(easel.pen, x, y, isUpright ? .7 : 9, isUpright ? 9 : .7);
            Fill(easel.pen, color.WithAlpha(.6f));
        }
    }
}

static void PaintRays(Easel& easel) {  // rays of light from the upper left corner of the picture
    cairo_t* pen = easel.pen;
    const StageLook& look = easel.look;
    for (int i = 0; i < 8; i++) {
        double angle = .3 + i * .17 + easel.chance.Between(-.05, .05), half = easel.chance.Between(.018, .05);
        cairo_new_path(pen);
        cairo_move_to(pen, -600, -900);
        for (double side : {-1., 1.})
            cairo_line_to(pen, -600 + 1500 * std::cos(angle + side * half), -900 + 1500 * std::sin(angle + side * half));
        cairo_close_path(pen);
        // The light fades out at 1150, well before the far edge of the triangle at about 1500, so
        // that edge never shows. It also starts at zero, which hides the point where the rays
        // meet.
        FillRadial(pen, -600, -900, 1150,
                   {{0, look.light.WithAlpha(0)}, {.2, look.light.WithAlpha(.34f)}, {1, look.light.WithAlpha(0)}});
    }
    Blur(easel.body, 2.4);
}

static void PaintMist(Easel& easel) {
    for (int i = 0; i < 16; i++) {
        double x = easel.chance.Between(-330, 330), y = -easel.chance.Between(40, 110),
               half = easel.chance.Between(120, 260) * (1 - std::fabs(x) / 700);
        cairo_save(easel.pen);
        cairo_translate(easel.pen, x, y);
        // Flattening the pen instead of the shape squeezes the gradient along with the circle, so
        // the mist fades out evenly towards its rim.
        cairo_scale(easel.pen, 1, .24);
        TraceCircle(easel.pen, 0, 0, half);
        FillRadial(easel.pen, 0, 0, half, {{0, easel.look.haze.WithAlpha(.3f)}, {1, easel.look.haze.WithAlpha(0)}});
        cairo_restore(easel.pen);
    }
}

const std::vector<Strip> skies{{"Sky", 34, 14, 2, PaintSky, Finish::None}};

const std::vector<Thing> lights{
    {.name = "Sun", .width = 3, .height = 3, .variants = 1, .paint = PaintSun, .finish = Finish::None, .detail = 64},
    {.name = "Cloud",
     .width = 7,
     .height = 2,
     .variants = 4,
     .paint = PaintCloud,
     .below = .3f,
     .finish = Finish::None,
     .detail = 36},
    {.name = "Stars",
     .width = 6,
     .height = 4,
     .variants = 1,
     .paint = PaintStars,
     .finish = Finish::None,
     .detail = 64,
     .isLight = true},
    {.name = "Rays",
     .width = 13,
     .height = 10,
     .variants = 1,
     .paint = PaintRays,
     .below = 2.6f,
     .finish = Finish::None,
     .detail = 14,
     .isLight = true},
    {.name = "Mist",
     .width = 8,
     .height = 1.6f,
     .variants = 2,
     .paint = PaintMist,
     .below = .4f,
     .finish = Finish::None,
     .detail = 14},
};
