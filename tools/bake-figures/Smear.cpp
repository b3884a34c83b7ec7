/*
 * Draws the pictures of the smear behind a blade, then selects one and fits it to a strike.
 * DrawAll paints every crescent and the cone once for each stage of fading, under names such as
 * smear/95/0 and smear/thrust/2. PlaceRound and PlaceOn build the same names, at stage 0, from the
 * path of the blade, and Faded exchanges the stage at the end. Drawing and placing meet only in
 * these names and in the constants, so a change to a name has to reach both.
 */
#include "tools/bake-figures/Smear.hpp"

#include <fmt/core.h>

#include <algorithm>

#include "tools/art/Chance.hpp"

static constexpr int spans[]{40, 65, 95, 130, 170, 215, 265, 330};
static constexpr float spearLength = 160;

// A soft step from 0 at `from` to 1 at `to`. `from` may be the larger one, which turns the step
// around: Smooth(.62, .12, share) is 1 up to a share of .12 and 0 from .62 on. The two must
// differ, since their difference is the divisor.
static double Smooth(double from, double to, double value) {
    double t = std::clamp((value - from) / (to - from), 0., 1.);
    return t * t * (3 - 2 * t);
}

// Stores the colours multiplied by alpha, as cairo expects them. The position is not checked
// against the canvas.
static void SetPixel(Canvas& canvas, int x, int y, Color color) {
    uint8_t* pixel = canvas.Pixels() + size_t(y) * canvas.Stride() + x * 4;
    float alpha = Clamp(color.a, 0, 1) * 255;
    pixel[0] = uint8_t(color.b * alpha + .5f);
    pixel[1] = uint8_t(color.g * alpha + .5f);
    pixel[2] = uint8_t(color.r * alpha + .5f);
    pixel[3] = uint8_t(alpha + .5f);
}

// Draws a crescent. It is widest at angle 0, where the blade is, and gets thinner counter-clockwise behind it.
static Smear::Picture DrawCrescent(int span, int stage, Color glow, float texels) {
    int half = int((Smear::radius + 9) * texels);
    Smear::Picture picture{fmt::format("smear/{}/{}", span, stage), Canvas(2 * half, 2 * half),
                           Vector2(float(half), float(half))};
    double depth = stage == 0 ? .66
        : stage == 1          ? .26
                              : .10,
           strength = stage == 0 ? 1
        : stage == 1             ? .85
                                 : .6,
           length = span * M_PI / 180;
    for (int y = 0; y < 2 * half; y++)
        for (int x = 0; x < 2 * half; x++) {
            double dx = x + .5 - half, dy = y + .5 - half, away = std::hypot(dx, dy) / texels / Smear::radius;
            double behind = -std::atan2(dy, dx);  // 0 at the blade, growing towards the tail
            // Pixels up to .12 radians ahead of the blade keep their negative angle, for the soft
            // front edge; the others wrap around. With a span of 330 degrees, -.2 becomes 6.08,
            // which is beyond the length of 5.76 and is skipped.
            if (behind < -.12) behind += 2 * M_PI;
            double along = behind / length;
            if (along > 1 || away < .15) continue;
            // In stage 0, the width shrinks from .672 of the radius at the blade to .012 at the
            // tail. The .012 keeps the divisor of the next line above zero.
            double fresh = 1 - std::clamp(along, 0., 1.), width = depth * std::pow(fresh, .75) + .012;
            double across = (away - (1 - width)) / width;  // 0 at the inner edge, 1 at the blade's tip
            // Softens the outer rim over 1.6 pixels: .8 pixels, converted to the units of
            // `across`, on each side of 1.
            double edge = Smooth(1 + .8 / (Smear::radius * texels * width), 1 - .8 / (Smear::radius * texels * width), across);
            // Streaks along the strike.
            double streak = .72 + .28 * Smooth(.3, .7, Noise(away * 26, 7)) * Smooth(0, .5, across);
            double body = Smooth(-.02, .75, across) * .62 * std::pow(fresh, .8) * streak;
            double rim = Smooth(.80 - .1 * stage, .93, across) * std::pow(fresh, .35);
            double halo = .30 * std::exp(-std::max(0., away - 1) * 34) * std::pow(fresh, .9) * (away > 1 ? 1 : 0);
            double alpha =
                std::max(edge * std::max(body, rim), halo) * strength * Smooth(-.12, .02, behind) * Smooth(0, .25, fresh);
            if (alpha <= .004) continue;
            Color color = Mix(glow, {1, 1, 1}, float(edge * Smooth(.62, .9, across) * (.55 + .4 * fresh)));
            SetPixel(picture.canvas, x, y, color.WithAlpha(float(alpha)));
        }
    picture.canvas.Touch();
    return picture;
}

// Draws the smear of a thrust: a cone along the x axis, which ends just beyond the blade's point at x = 0.
static Smear::Picture DrawSpear(int stage, Color glow, float texels) {
    int width = int((spearLength + 70) * texels), half = int(26 * texels), point = int((spearLength + 8) * texels);
    Smear::Picture picture{fmt::format("smear/thrust/{}", stage), Canvas(width, 2 * half), Vector2(float(point), float(half))};
    double thick = stage == 0 ? 15 : stage == 1 ? 8 : 3.5, strength = stage == 0 ? 1 : stage == 1 ? .8 : .55;
    for (int y = 0; y < 2 * half; y++)
        for (int x = 0; x < width; x++) {
            double along = (x + .5 - point) / texels, across = std::fabs(y + .5 - half) / texels;
            double back = Smooth(-spearLength, -10, along), front = 1 - std::max(0., along) / 52;
            if (front <= 0 || back <= 0) continue;
            double reach = thick * std::pow(back, 1.3) * std::pow(front, .8) + .01, share = across / reach;
            double core = Smooth(.62, .12, share), body = Smooth(1.25, .55, share) * .55;
            double alpha = std::max(core, body) * strength * std::pow(back, .8);
            if (alpha <= .004) continue;
            SetPixel(picture.canvas, x, y, Mix(glow, {1, 1, 1}, float(core * .95)).WithAlpha(float(alpha)));
        }
    picture.canvas.Touch();
    return picture;
}

std::vector<Smear::Picture> Smear::DrawAll(Color glow, float texels) {
    std::vector<Picture> pictures;
    for (int stage = 0; stage < stages; stage++) {
        for (int span : spans) pictures.push_back(DrawCrescent(span, stage, glow, texels));
        pictures.push_back(DrawSpear(stage, glow, texels));
    }
    return pictures;
}

std::string Smear::Faded(const std::string& picture, int stage) {
    return picture.substr(0, picture.rfind('/') + 1) + std::to_string(stage);
}

// Returns the centre of the circle on which the blade's tip has moved. For short movements, this is a point behind the
// blade's root.
static Vector2 CenterOf(const std::vector<Blade>& way) {
    // Fits a circle to the tips by least squares, relative to their mean. The shoulder, 35 units
    // behind the blade's root, is the fallback. `way` must not be empty.
    Vector2 mean, shoulder;
    float share = 1.f / float(way.size());
    for (const Blade& blade : way) {
        mean += blade.tip * share;
        shoulder += (blade.root - (blade.tip - blade.root).Normalized() * 35) * share;
    }
    shoulder = shoulder - mean;
    float xx = 0, xy = 0, yy = 0, squares = 0;
    for (const Blade& blade : way) {
        Vector2 tip = blade.tip - mean;
        xx += tip.x * tip.x;
        xy += tip.x * tip.y;
        yy += tip.y * tip.y;
    }
    squares = (xx + yy) * share;
    Vector2 pull;
    for (const Blade& blade : way) {
        Vector2 tip = blade.tip - mean;
        pull += tip * ((tip.x * tip.x + tip.y * tip.y - squares) / 2);
    }
    // Pulls the result towards the shoulder. For tiny movements the 1 outweighs the tips; for long
    // ones the pull is about 3 % of their spread. It also keeps the determinant at 1 or more, so
    // tips on a straight line can be solved too.
    float lean = .03f * (xx + yy) + 1;
    xx += lean;
    yy += lean;
    pull += shoulder * lean;
    float determinant = xx * yy - xy * xy;
    return mean + Vector2((pull.x * yy - pull.y * xy) / determinant, (pull.y * xx - pull.x * xy) / determinant);
}

// The nearest length wins, whatever the sign, and the shorter one on a tie: 110 gives 95, and 80
// gives 65.
static std::string CrescentFor(float span) {
    int best = spans[0];
    for (int known : spans)
        if (std::fabs(known - std::fabs(span)) < std::fabs(best - std::fabs(span))) best = known;
    return fmt::format("smear/{}/0", best);
}

// The size follows from the tip's distance to the axis at x = 0, and a negative size in y mirrors
// the smear. From 0 to 120 degrees with the tip at x = 50, this gives the crescent of 130 at half
// size, turned by 120.
std::optional<SmearPlace> Smear::PlaceRound(Vector2 tip, float from, float to) {
    float size = std::fabs(tip.x) / radius;
    if (std::fabs(to - from) < 20) return std::nullopt;
    return SmearPlace{
        CrescentFor(to - from), {0, tip.y / flatness}, to + (tip.x < 0 ? 180 : 0), {size, to < from ? -size : size}};
}

std::optional<SmearPlace> Smear::PlaceOn(const std::vector<Blade>& way) {
    const Blade &first = way.front(), &last = way.back();
    Vector2 blade = last.tip - last.root;
    float length = 0, turned = 0, degrees = 180 / float(M_PI);
    // Signed angle from a to b, between -180 and 180 degrees. Summing it over small steps lets a
    // strike count more than half a turn.
    auto between = [&](Vector2 a, Vector2 b) { return std::atan2(a.x * b.y - a.y * b.x, a.x * b.x + a.y * b.y) * degrees; };
    for (size_t i = 1; i < way.size(); i++) {
        length += (way[i].tip - way[i - 1].tip).Length();
        turned += between(way[i - 1].tip - way[i - 1].root, way[i].tip - way[i].root);
    }
    if (length < 25) return std::nullopt;
    Vector2 moved = last.tip - first.tip;
    float ahead = (moved.x * blade.x + moved.y * blade.y) / blade.Length();
    // A thrust: the blade hardly turns, and more than 70 % of the movement is along it. With 80
    // units ahead and a blade of 40, the cone gets 120 / 160 = .75 of its length.
    if (std::fabs(turned) < 25 && ahead > .7f * moved.Length()) {
        float size = Clamp((ahead + blade.Length()) / spearLength, .6f, 1.6f);
        return SmearPlace{"smear/thrust/0", last.tip, std::atan2(blade.y, blade.x) * degrees, {size, 1}};
    }
    Vector2 center = CenterOf(way), reach = last.tip - center;
    float span = 0;
    for (size_t i = 1; i < way.size(); i++) span += between(way[i - 1].tip - center, way[i].tip - center);
    float size = reach.Length() / radius;
    if (size > 2.2f && reach.Length() > 3 * blade.Length()) return std::nullopt;  // the strike is almost straight
    int best = spans[0];
    for (int known : spans)
        if (std::fabs(known - std::fabs(span)) < std::fabs(best - std::fabs(span))) best = known;
    return SmearPlace{
        fmt::format("smear/{}/0", best), center, std::atan2(reach.y, reach.x) * degrees, {size, span < 0 ? -size : size}};
}
