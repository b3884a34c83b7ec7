/*
 * Draws one shape of an effect onto a Plate as it looks at a given time. DrawShape bundles the
 * shape with the time in a Stand, which evaluates the shape's curves, and picks a drawing function
 * by kind. That function hands the plate a centre, a box size and a function that gives the
 * brightness at a point. Single forms work this out from the point directly, while groups first
 * ask FliersOf where their members are. No state is kept between calls: random numbers come from
 * generators seeded by the shape, so the order in which they are taken decides the layout.
 */
#include "tools/art/Chance.hpp"
#include "tools/bake-effects/Plate.hpp"

static constexpr float toRadians = 3.14159265f / 180;

static Vector2 Direction(float degrees) { return {std::cos(degrees * toRadians), std::sin(degrees * toRadians)}; }
// Converts a point to the coordinate system whose x axis is `right`.
static Vector2 SeenFrom(Vector2 right, Vector2 point) {
    // `right` must have length 1, or the result is scaled too. With right = (0, 1) the point (0,
    // 2) becomes (2, 0). Passing the direction of the negative angle turns a point forwards
    // instead, which DrawBolt uses.
    return {point.x * right.x + point.y * right.y, point.y * right.x - point.x * right.y};
}
// A shape at one moment. Inside converts a point to the shape's own coordinates, in which it is neither turned nor squashed.
struct Stand {
    // Only a reference, so a Stand must not outlive its shape. The members below are initialised
    // in the order of their declaration and build on earlier ones: `shape` and `time` have to stay
    // first, and `turn` has to come before `right`.
    const Shape& shape;
    float time;
    Vector2 middle = shape.at + shape.move * time;
    float turn = shape.turn.At(time), size = shape.size.At(time), width = shape.width.At(time);
    // `flat` undoes the squash by multiplication, so neither part of `squash` may be 0.
    Vector2 right = Direction(turn), flat = {1 / shape.squash.x, 1 / shape.squash.y};
    // The squash is undone before the turn. A shape is therefore turned first and then squashed
    // along the axes of the plate, so a flattened ring stays flat in the same direction while it
    // turns.
    Vector2 Inside(Vector2 point) const { return SeenFrom(right, (point - middle) * flat); }
    Vector2 Reach(float radius) const { return shape.squash * radius; }  // half the size of a box around a circle
};

// ---- single forms

// Draws the path of a blade: sharp outside and in front, thin and torn behind.
static void DrawArc(Plate& plate, const Stand& stand) {
    // Both are angles in degrees. The sign of `length` is the direction of the swing, so the blade
    // can move either way round.
    float head = stand.shape.head.At(stand.time), tail = stand.shape.tail.At(stand.time), length = head - tail;
    // Besides hiding a path too short to matter, this keeps the divisions by `length` below away
    // from zero.
    if (std::fabs(length) < 1) return;
    plate.Draw(stand.middle, stand.Reach(stand.size), [&](Vector2 point) {
        Vector2 inside = stand.Inside(point);
        float radius = inside.Length();
        // The blade's thickness never exceeds width * size, so points further in can be dropped
        // before the costlier steps.
        if (radius > stand.size || radius < stand.size * (1 - stand.width)) return 0.f;
        // atan2 gives -180 to 180, but head and tail can lie outside that. The loops add or remove
        // whole turns until the angle follows the tail in the direction of the swing. With tail
        // 100 and head 300, an angle of -90 becomes 270, so `along` is 170 / 200 = .85.
        float angle = std::atan2(inside.y, inside.x) / toRadians;
        while ((angle - tail) * (length > 0 ? 1 : -1) < 0) angle += length > 0 ? 360 : -360;
        while ((angle - tail) / length > 360 / std::fabs(length)) angle -= length > 0 ? 360 : -360;
        float along = (angle - tail) / length;
        if (along < 0 || along > 1) return 0.f;
        // The thickness is 0 at the tail, grows towards the head and drops back to 0 only just
        // before it, since along^9 stays tiny for most of the way. Halfway along it is about .64
        // of the full width.
        float thick = stand.width * stand.size * std::pow(along, .65f) * std::sqrt(std::max(0.f, 1 - std::pow(along, 9.f)));
        // 0 at the outer rim and 1 at the inner edge of the blade.
        float depth = (stand.size - radius) / std::max(thick, .001f);
        if (depth < 0 || depth > 1) return 0.f;
        // The noise depends on the radius alone, so the tears are streaks that follow the arc. The
        // factor 1 - along makes them strongest at the tail and absent at the head.
        float torn = float(Noise(radius * 26, stand.shape.seed + 3)) * (1 - along) * 1.1f;
        return Clamp(1 - std::pow(depth, 1.1f) - torn * torn * depth - (1 - along) * .3f, 0, 1);
    });
}

static void DrawCut(Plate& plate, const Stand& stand) {  // a straight stroke, pointed at both ends
    // The stroke starts at the shape's middle and runs to the right, so the centre of the box lies
    // half a length further on.
    plate.Draw(stand.middle + stand.right * (stand.size / 2), stand.size / 2 + stand.width, [&](Vector2 point) {
        Vector2 inside = stand.Inside(point);
        float along = inside.x / stand.size;
        if (along <= 0 || along >= 1) return 0.f;
        // Zero at both ends and widest about .6 of the way, where `half` is roughly .42 of the
        // width. The early return above keeps the root's argument positive.
        float half = stand.width * .5f * std::pow(along, .8f) * std::sqrt(1 - along) * 2;
        // Noise across the stroke only, which gives streaks along it that fade out towards the far
        // end.
        float torn = float(Noise(inside.y * 30, stand.shape.seed + 3)) * (1 - along) * .5f;
        // The small addend prevents a division by zero close to the ends, where `half` vanishes.
        return 1 - std::fabs(inside.y) / (half + .0001f) - torn;
    });
}

// Places the spikes evenly around the middle, each shifted by up to 9 degrees, with every second
// one shortened to .62. The spikes are worked out once before drawing, because the function given
// to the plate must find the same ones for each point.
static void DrawBurst(Plate& plate, const Stand& stand) {
    Chance chance(uint32_t(stand.shape.seed) + 77);
    struct Spike {
        Vector2 right;
        float length, width;
    };
    std::vector<Spike> spikes;
    for (int i = 0; i < stand.shape.count; i++) {
        // Each spike takes three random numbers, in the order length, direction, width. Taking
        // more, fewer or in another order changes all spikes that follow.
        float length = stand.size * float(chance.Between(1 - stand.shape.vary, 1)) * (i % 2 ? .62f : 1);
        spikes.push_back({Direction(stand.turn + 360.f * i / stand.shape.count + float(chance.Between(-9, 9))), length,
                          stand.width * float(chance.Between(.7, 1.2))});
    }
    plate.Draw(stand.middle, stand.Reach(stand.size), [&](Vector2 point) {
        // Only the squash is undone here, not the turn as in Inside, because each spike's own
        // direction already contains the turn.
        Vector2 away = (point - stand.middle) * stand.flat;
        // A round core with a radius of 1.5 widths, which covers the place where the spikes meet.
        float value = 1 - away.Length() / (stand.width * 1.5f);
        for (const Spike& spike : spikes) {
            Vector2 inside = SeenFrom(spike.right, away);
            float share = inside.x / spike.length;
            if (share < 0 || share > 1) continue;
            // Fades and narrows towards the tip. Halfway along a spike the value is .575 on its
            // axis and reaches 0 at .575 of the spike's width to either side. The maximum lets
            // spikes and core overlap without adding up.
            value = std::max(value, (1 - share) * (1.15f - std::fabs(inside.y) / (spike.width * (1 - share) + .0001f)));
        }
        return value;
    });
}

static void DrawRing(Plate& plate, const Stand& stand) {
    plate.Draw(stand.middle, stand.Reach(stand.size + stand.width), [&](Vector2 point) {
        // 1 on the circle with radius `size` and 0 half a width inside or outside it. The lower
        // limit keeps a ring of width 0 from dividing by zero.
        return 1 - std::fabs(stand.Inside(point).Length() - stand.size) / std::max(stand.width * .5f, .001f);
    });
}
static void DrawGlow(Plate& plate, const Stand& stand) {
    plate.Draw(stand.middle, stand.Reach(stand.size), [&](Vector2 point) {
        float share = 1 - stand.Inside(point).Length() / stand.size;
        // A smoothstep, which is level at the centre and at the rim, so the glow has no visible
        // border. Halfway out it gives .5, at three quarters of the radius only about .16.
        return share <= 0 ? 0 : share * share * (3 - 2 * share);
    });
}
static void DrawBubble(Plate& plate, const Stand& stand) {  // transparent inside, with a highlight
    plate.Draw(stand.middle, stand.Reach(stand.size), [&](Vector2 point) {
        // Dividing by the size makes the rim radius 1, so the highlights below keep their place at
        // any size. They turn along with the shape.
        Vector2 inside = stand.Inside(point) * (1 / stand.size);
        float radius = inside.Length();
        if (radius > 1) return 0.f;
        float gleam = (inside - Vector2(-.42f, .5f)).Length() < .17f || (inside - Vector2(-.12f, .74f)).Length() < .07f ? 1 : 0;
        // The brightest of three parts wins: the highlights, the rim and a faint film. The seventh
        // power confines the rim to the edge, as it gives less than .01 at half the radius. The
        // film runs from .02 at the bottom to .22 at the top.
        return std::max({gleam, .95f * std::pow(radius, 7.f), .12f + .1f * inside.y});
    });
}

static void DrawBeam(Plate& plate, const Stand& stand) {  // a beam from the shape's middle to the right
    plate.Draw(stand.middle + stand.right * (stand.size / 2), stand.size / 2 + stand.width, [&](Vector2 point) {
        Vector2 inside = stand.Inside(point);
        float along = inside.x / stand.size;
        if (along < 0 || along > 1) return 0.f;
        // The noise pattern runs from the middle to the far end, by 12 / 3 = 4 units per unit of
        // time. `cap` rounds the ends: it reaches full width after a ninth of the length and
        // leaves it in the last fourteenth.
        float wave = float(Noise(inside.x * 3 - stand.time * 12, stand.shape.seed)) * .3f + .8f,
              cap = std::sqrt(std::min(1.f, along * 9)) * std::sqrt(std::min(1.f, (1 - along) * 14));
        // Dims the last part of the beam, whose share is `fade`. With fade .25, the value at .9 of
        // the length is scaled by .1 / .25 = .4. A fade of 0 means a beam that stays bright to its
        // end, and must not get to the division.
        float left = stand.shape.fade > 0 ? std::min(1.f, (1 - along) / stand.shape.fade) : 1;
        return left * (1 - std::fabs(inside.y) / (stand.width * .5f * wave * cap + .0001f));
    });
}

// Draws flames that rise from a line on the ground. Their last frame leads back to the first, so the effect can loop.
static void DrawFlame(Plate& plate, const Stand& stand) {
    // The distance that the noise moves while the time goes from 0 to 1. It is also passed to
    // Noise as the distance after which the pattern repeats, and the two must agree for the loop
    // to close.
    constexpr int waves = 3;
    plate.Draw(stand.middle, stand.size * 1.5f + stand.width, [&](Vector2 point) {
        Vector2 inside = stand.Inside(point);
        // `high` is 0 on the ground and 1 at the nominal height; `across` is -1 and 1 at the
        // nominal sides. Tongues may go beyond both, hence the wider limits below.
        float high = inside.y / stand.size, across = inside.x / (stand.width * .5f);
        if (high < -.1f || high > 1.4f || std::fabs(across) > 1.3f) return 0.f;
        double rising = high * 2.6 - stand.time * waves, side = inside.x * stand.shape.grain;
        // The finer layer moves twice as fast, so it also repeats after twice the distance.
        // Changing one factor without the other makes the loop jump.
        double tongue = Noise(rising, side, stand.shape.seed, waves) * .62 +
            Noise(rising * 2, side * 2.1, stand.shape.seed + 9, waves * 2) * .38;
        float foot = std::max(.08f - high + across * across * .1f, 0.f) / .16f;  // the flame's base is round
        float body = 1 - high * .95f - across * across * (.55f + high * .9f) - foot * foot;
        // The noise counts for .5 at the ground and 2.6 at the nominal height, so the base stays
        // steady while the tips break into tongues.
        return Clamp(body + float(tongue - .56) * (.5f + 2.1f * high), 0, 1);
    });
}

// Returns the distance from a point to the line between two ends, and stores in `share` how far
// along the nearest place lies, from 0 to 1. Beyond an end the distance is measured to that end,
// which makes strokes round there: from (0, 0) to (10, 0), the point (13, 4) has share 1 and
// distance 5. If both ends coincide, the lower limit avoids a division by zero and share is 0.
static float AwayFrom(Vector2 point, Vector2 from, Vector2 to, float& share) {
    Vector2 line = to - from, away = point - from;
    share = Clamp((away.x * line.x + away.y * line.y) / std::max(1e-6f, line.x * line.x + line.y * line.y), 0, 1);
    return (away - line * share).Length();
}

static void DrawBolt(Plate& plate, const Stand& stand) {
    for (int i = 0; i < stand.shape.count; i++) {
        // The time is part of the seed, unlike in the other shapes, so the bolt jumps to a new
        // path whenever time * 40 reaches the next whole number and holds it in between.
        Chance chance(uint32_t(stand.shape.seed * 31 + i * 7 + int(stand.time * 40)));
        std::vector<Vector2> way{{0, 0}};
        int steps = 9;
        // Several bolts divide the spread by their count, not by count - 1, so that a full circle
        // has no doubled bolt: 4 bolts over 0 to 360 degrees point to 0, 90, 180 and 270. A single
        // bolt follows the shape's turn.
        float fan = stand.shape.count > 1
            ? stand.shape.spread.x + (stand.shape.spread.y - stand.shape.spread.x) * float(i) / float(stand.shape.count)
            : stand.turn;
        for (int k = 1; k <= steps; k++) {
            // The path is built along the x axis first. Inner points swing sideways by up to .085
            // of the size, while the last one stays on the axis, so the bolt ends exactly where it
            // aims.
            float along = stand.size * k / steps, swing = k < steps ? stand.size * .085f * float(chance.Between(-1, 1)) : 0;
            way.push_back(Vector2(along, swing));
        }
        // Turns the path by `fan`, as SeenFrom with the negative angle is the opposite of its
        // usual conversion, and moves it to the shape's middle.
        for (Vector2& point : way) point = stand.middle + SeenFrom(Direction(-fan), point);
        for (int k = 0; k < steps; k++) {
            // Segments narrow from the full width to about .47 of it at the ninth. The angle of a
            // branch is drawn even if none follows.
            float width = stand.width * (1 - .6f * k / steps), branch = float(chance.Between(-60, 60));
            plate.Draw(
                Lerp(way[k], way[k + 1], .5f), stand.size / steps + width,
                [&](Vector2 point) {
                    float share = 0;
                    return 1 - AwayFrom(point, way[k], way[k + 1], share) / width;
                },
                Plate::Join);
            if (!chance.Is(.35)) continue;
            // A branch starts at a joint of the path, so it is always attached to the bolt. It is
            // a fifth of the size long and, below, thinner and dimmer than the segment it leaves.
            Vector2 end = way[k] + Direction(fan + branch) * (stand.size * .2f);
            plate.Draw(
                Lerp(way[k], end, .5f), stand.size * .2f,
                [&](Vector2 point) {
                    float share = 0, away = AwayFrom(point, way[k], end, share);
                    return (1 - away / (width * .6f * (1 - share) + .0001f)) * .8f;
                },
                Plate::Join);
        }
    }
}

// Draws spikes, or the blades of swords, that rise from the ground in a row as wide as `area`.
static void DrawSpikes(Plate& plate, const Stand& stand) {
    bool areBlades = stand.shape.kind == ShapeKind::Blades;
    Chance chance(uint32_t(stand.shape.seed) + 5);
    for (int i = 0; i < stand.shape.count; i++) {
        // `share` runs from -1 at the left to 1 at the right, and a single spike stands in the
        // middle. The delay grows with the distance from the middle, so the row rises from there
        // outwards.
        float share = stand.shape.count > 1 ? float(i) / float(stand.shape.count - 1) * 2 - 1 : 0,
              late = std::fabs(share) * stand.shape.stagger;
        // Each spike plays the whole size curve in the time left after its delay. With stagger .4,
        // the outermost waits until .4 and then grows from .4 to 1. The outer spikes are also up
        // to 45% lower.
        float height = stand.shape.size.At(Clamp((stand.time - late) / (1 - late + .001f), 0, 1)) * (1 - share * share * .45f) *
            float(chance.Around(1, stand.shape.vary));
        float half = stand.width * float(chance.Around(1, .25)), lean = share * .3f + float(chance.Between(-.1, .1));
        Vector2 foot = stand.middle + Vector2(share * stand.shape.area.x / 2, float(chance.Between(-.04, .02)));
        // Comes after all random numbers of this spike have been drawn; skipping earlier would
        // change the spikes after it as this one appears.
        if (height <= 0) continue;
        plate.Draw(foot + Vector2(lean * height / 2, height / 2), Vector2(half + height, height / 2 + .02f), [&](Vector2 point) {
            Vector2 inside = point - foot;
            // `along` can exceed 1 here, since the check comes later, and a negative base would
            // make the power invalid.
            float along = inside.y / height, narrow = std::pow(std::max(0.f, 1 - along), .8f);
            // A blade keeps its full width until three half widths below its tip: with height 1
            // and half .1, it narrows from .7 upwards.
            if (areBlades) narrow = std::min(1.f, (height - inside.y) / (half * 3));
            // Measures from the leaning axis, which has moved sideways by lean * inside.y at this
            // height.
            float edge = half * narrow, across = inside.x - lean * inside.y;
            if (along < 0 || along > 1 || std::fabs(across) > edge) return 0.f;
            // A dark outline of fixed thickness, whatever the size of the spike.
            if (edge - std::fabs(across) < .022f) return .02f;
            // A blade has a bright left side, a darker right side and an even darker groove up to
            // .7 of its height. A spike gets three facets that narrow with it.
            if (areBlades) return std::fabs(across) < half * .2f && along < .7f ? .35f : across < 0 ? .98f : .62f;
            return across < -edge * .1f ? .98f : across < edge * .35f ? .62f : .35f;
        });
    }
}

static void DrawRoots(Plate& plate, const Stand& stand) {  // roots that grow upwards and cross in front of a fighter
    Chance chance(uint32_t(stand.shape.seed) + 9);
    for (int i = 0; i < stand.shape.count; i++) {
        float side = stand.shape.count > 1 ? float(i) / float(stand.shape.count - 1) * 2 - 1 : 0,
              out = side * stand.shape.area.x / 2;
        float reach = stand.size * float(chance.Around(1, stand.shape.vary * .6f)), bend = float(chance.Between(0, 6)),
              thick = stand.width * float(chance.Between(.7, 1.2));
        constexpr int steps = 12;
        Vector2 way[steps + 1];
        for (int k = 0; k <= steps; k++) {
            float along = float(k) / steps;
            // A root starts at 1.15 of its distance from the middle and ends at -.55 of it, so it
            // crosses to the other side about two thirds of the way up. The sway is multiplied by
            // `along` and leaves the foot in place.
            way[k] = stand.middle +
                Vector2(out * (1.15f - 1.7f * along) + .2f * std::sin(bend + along * 5) * along,
                        reach * std::pow(along, .8f) - .04f);
        }
        plate.Draw(stand.middle + Vector2(0, reach / 2), Vector2(std::fabs(out) * 1.3f + .3f, reach / 2 + .2f),
                   [&](Vector2 point) {
                       float depth = -1, tone = 0;
                       for (int k = 0; k < steps; k++) {
                           // Adding the segment's number to `share` makes the width shrink
                           // smoothly over all segments, from 1.1 of the thickness to .1.
                           float share = 0, away = AwayFrom(point, way[k], way[k + 1], share), along = (k + share) / steps,
                                 width = thick * (1.1f - along);
                           // Where segments overlap, the one in which the point lies deepest sets
                           // the tone. This hides the joints and keeps the outline from being
                           // drawn inside the root.
                           if (width - away < depth || away > width) continue;
                           Vector2 off = point - Lerp(way[k], way[k + 1], share);
                           depth = width - away;
                           // Shades the root as if it were round and lit from the upper left.
                           tone = .5f + (off.y * .5f - off.x) / width * .45f;
                       }
                       return depth <= 0 ? 0 : depth < .02f ? .02f : Clamp(tone, .22f, 1);
                   });
    }
}

static void DrawSigil(Plate& plate, const Stand& stand) {  // two rings, a star between them, and symbols
    plate.Draw(stand.middle, stand.Reach(stand.size + stand.width), [&](Vector2 point) {
        // In these coordinates the size is 1, so the radii below are fixed shares of it and the
        // line width has to be converted too.
        Vector2 inside = stand.Inside(point) * (1 / stand.size);
        float radius = inside.Length(), line = stand.width / stand.size;
        if (radius > 1 + line) return 0.f;
        float value = std::max(1 - std::fabs(radius - .97f) / line, 1 - std::fabs(radius - .76f) / (line * .7f));
        int corners = std::max(3, stand.shape.count);
        for (int i = 0; i < corners; i++) {
            float share = 0;
            // With more than 4 corners each is joined to the next but one: 5 give a five-pointed
            // star, 6 two triangles. With 3 or 4 each is joined to its neighbour, which gives a
            // triangle or a square. The corners lie on the inner ring.
            value = std::max(value,
                             1 -
                                 AwayFrom(inside, Direction(360.f * i / corners) * .76f,
                                          Direction(360.f * (i + (corners > 4 ? 2 : 1)) / corners) * .76f, share) /
                                     (line * .7f));
            // The symbols are small diamond outlines at radius .865, midway between the rings at
            // .76 and .97, and centred between two corners.
            Vector2 sign = SeenFrom(Direction(360.f * (i + .5f) / corners), inside) - Vector2(.865f, 0);
            value = std::max(value, 1 - std::fabs(std::fabs(sign.x) + std::fabs(sign.y) - .06f) / (line * .6f));
        }
        return value;
    });
}

static void DrawBlock(Plate& plate, const Stand& stand) {  // a clump of ice around a fighter
    Chance chance(uint32_t(stand.shape.seed) + 3);
    for (int i = 0; i < stand.shape.count; i++) {
        // Pieces alternate between left and right and move outwards. With a count of 4 the sides
        // are 0, .25, -.5 and .75, so the outer and lower pieces are drawn later.
        float side = float(i % 2 ? 1 : -1) * (float(i) / float(stand.shape.count)),
              height = stand.size * float(chance.Between(.55, 1)) * (1 - std::fabs(side) * .45f);
        Vector2 foot = stand.middle + Vector2(side * stand.width, 0);
        float half = stand.width * float(chance.Between(.34, .5)), lean = side * .35f + float(chance.Between(-.1, .1));
        plate.Draw(foot + Vector2(0, height / 2), Vector2(half + height, height / 2 + .05f), [&](Vector2 point) {
            Vector2 inside = point - foot;
            // A piece widens from .8 of `half` at the ground to 1.1 halfway up, and narrows to a
            // point over roughly the top third.
            float along = inside.y / height, across = inside.x - lean * inside.y,
                  edge = half * std::min(1.f, (1 - along) * 3.2f) * (.8f + .3f * std::min(1.f, along * 2));
            if (along < 0 || along > 1 || std::fabs(across) > edge) return 0.f;
            if (edge - std::fabs(across) < .03f || along > .985f) return .97f;
            // Adding the height slants the borders between the facets. `edge` cannot be 0 here, as
            // points less than .03 from it have already returned.
            float facet = across / edge + along * .6f;
            return facet < -.35f ? .8f : facet < .35f ? .55f : .32f;
        });
    }
}

// ---- groups of small shapes

struct Flier {
    float time;          // fraction of its own lifetime that has passed
    Vector2 place, way;  // position and direction
    float size, turn;
    // The number within the shape, not the position in the vector: members that are not alive at
    // the moment are left out, and orbiting ones are sorted.
    int index;
};

static std::vector<Flier> FliersOf(const Stand& stand, bool loops) {
    const Shape& shape = stand.shape;
    std::vector<Flier> fliers;
    // Includes the kind, so that shapes of different kinds with the same seed do not throw their
    // members along the same paths.
    Chance chance(uint32_t(shape.seed) * 97 + uint32_t(shape.kind));
    for (int i = 0; i < shape.count; i++) {
        // Each member gets its own equal part of the spread and a random place in the middle 80%
        // of that part, which avoids both gaps and clumps.
        float step = (float(i) + float(chance.Between(.1, .9))) / float(shape.count),
              angle = Lerp(shape.spread.x, shape.spread.y, step);
        float far = float(chance.Between(1 - shape.vary, 1)), size = float(chance.Between(1 - shape.vary, 1)),
              turn = float(chance.Between(-1, 1));
        Vector2 from(float(chance.Between(-.5, .5)) * shape.area.x, float(chance.Between(-.5, .5)) * shape.area.y);
        // Steps of 7 mix the starting order, so neighbours do not start one after another: 5
        // members get 0, .4, .8, .2 and .6.
        float time = stand.time, order = float((i * 7) % std::max(1, shape.count)) / float(std::max(1, shape.count));
        // In a loop each member starts at another point of its life and wraps around. Otherwise it
        // starts late and lives shorter: with stagger .5 and order .4 it lives from .2 to .7.
        // Without a loop, stagger must stay below 1 because of the division.
        if (shape.stagger > 0 && loops) time = std::fmod(time + order, 1.f);
        else if (shape.stagger > 0) time = (time - order * shape.stagger) / (1 - shape.stagger);
        // This must stay behind the random draws above, so that a member keeps its numbers whether
        // or not the others are alive.
        if (time < 0 || time > 1) continue;
        auto placeAt = [&](float moment) {
            // `orbit` is the number of degrees a member circles during its life.
            Vector2 out = Direction(angle + shape.orbit * moment) * (shape.start + shape.reach.At(moment) * far);
            // The squash applies to the flight but not to the starting area or the fall, which
            // grows with the square of the time as under gravity.
            return shape.at + shape.move * moment + from + out * shape.squash - Vector2(0, shape.fall * moment * moment);
        };
        // The direction comes from two places close in time, so it includes orbit, movement and
        // fall. The limits keep both moments within the lifetime.
        Vector2 place = placeAt(time), way = placeAt(std::min(1.f, time + .02f)) - placeAt(std::max(0.f, time - .02f));
        // A member that does not move has no direction to normalise and takes the one it was
        // thrown in.
        fliers.push_back({time, place, way.Length() > 0 ? way.Normalized() : Direction(angle), shape.size.At(time) * size,
                          shape.turn.At(time) + (shape.spin ? turn * shape.spin * time + turn * 180 : 0), i});
        // Members higher on the plate count as further away and shrink, while lower ones grow, by
        // about a quarter at the far ends of the orbit.
        if (shape.orbit)
            fliers.back().size *= 1 - .25f * (place.y - shape.at.y) / std::max(.01f, shape.reach.Greatest() * shape.squash.y);
    }
    // The furthest come first, so that nearer ones are drawn over them. A stable sort keeps
    // members of equal height from swapping places.
    if (shape.orbit)
        std::stable_sort(fliers.begin(), fliers.end(), [](const Flier& a, const Flier& b) { return a.place.y > b.place.y; });
    return fliers;
}

// Surrounds each ball with smaller ones, since dust billows; smooth balls would look like stones. Sizes and directions differ,
// as equal lobes all around would make each ball a flower.
static void Billow(std::vector<Flier>& balls) {
    constexpr float sizes[] = {.6f, .4f, .5f, .34f, .46f};
    // The count is read before the loop because the vector grows inside it; otherwise lobes would
    // get lobes of their own without end.
    for (size_t i = 0, count = balls.size(); i < count; i++) {
        // Has to be a copy, since push_back may move the elements. It is also taken before the
        // ball shrinks, so the lobes are placed and sized by the original ball.
        Flier lobe = balls[i];
        lobe.turn += 67 * float(lobe.index);
        balls[i].size *= .74f;
        for (float size : sizes) {
            // Five steps of 100 degrees lead to 100, 200, 300, 40 and 140 degrees from the start,
            // so no two lobes coincide.
            lobe.turn += 100;
            balls.push_back(lobe);
            balls.back().place += Direction(lobe.turn) * (lobe.size * .46f);
            balls.back().size *= size;
        }
    }
}

// Draws balls that merge into a cloud: smoke or dust if the shape is lit, otherwise fire, which is hottest inside.
static void DrawCloud(Plate& plate, const Stand& stand, bool loops) {
    std::vector<Flier> balls = FliersOf(stand, loops);
    const Shape& shape = stand.shape;
    if (shape.lit) Billow(balls);
    constexpr int waves = 4;  // how far the noise pattern moves up in a loop; it repeats after that distance
    Vector2 least(1e9f, 1e9f), most(-1e9f, -1e9f);
    for (const Flier& ball : balls) {
        // With waver, balls are stretched upwards by 1 / .62, about 1.6, which the factor 1.7
        // covers. The added waver leaves room for the sideways shift.
        float reach = ball.size * (shape.waver > 0 ? 1.7f : 1) + shape.waver;
        least = {std::min(least.x, ball.place.x - reach), std::min(least.y, ball.place.y - reach)};
        most = {std::max(most.x, ball.place.x + reach), std::max(most.y, ball.place.y + reach)};
    }
    plate.Draw(Lerp(least, most, .5f), (most - least) * .5f, [&](Vector2 point) {
        if (shape.waver > 0) {
            double rising = point.y * 2.2 - stand.time * waves;
            // The sideways shift is weak at the base and reaches full strength .625 above it, so
            // the fire stays rooted.
            float share = Clamp((point.y - shape.at.y) * 1.6f, .15f, 1);
            point.x += shape.waver * share *
                float(Noise(rising, point.x * 1.8, shape.seed, waves) +
                      Noise(rising * 2, point.x * 4, shape.seed + 9, waves * 2) * .5 - .75);
        }
        float sum = 0, light = 0;
        for (const Flier& ball : balls) {
            Vector2 away = (point - ball.place) * (1 / std::max(ball.size, .001f));
            if (shape.waver > 0) away.y *= .62f;
            // The weight falls smoothly from 1 at the centre to 0 at the ball's rim. Weights of
            // neighbouring balls add up, which fills the gap between them and makes them merge.
            float weight = 1 - (away.x * away.x + away.y * away.y);
            if (weight <= 0) continue;
            weight *= weight;
            sum += weight;
            light += weight * (away.y * .8f - away.x * .6f);
        }
        // The cloud ends where the summed weight drops below .12. A lone ball therefore appears
        // with about .81 of its size.
        if (sum < .12f) return 0.f;
        // `light` divided by `sum` is the average over the balls here, brighter towards the upper
        // left of each, so their shading blends without seams.
        if (shape.lit) return Clamp(.52f + light / sum * .75f, .02f, 1);
        // Starts at .02 on the border and approaches 1.02 where many balls overlap; a sum of 1
        // gives about .54.
        return 1.02f - 1 / (1 + (sum - .12f) * 1.25f);
    });
}

static void DrawSparks(Plate& plate, const Stand& stand, bool loops) {
    for (const Flier& spark : FliersOf(stand, loops)) {
        if (spark.size <= 0) continue;
        // The size of a spark is its length, and the streak trails behind the place it has
        // reached.
        Vector2 tail = spark.place - spark.way * spark.size;
        plate.Draw(
            Lerp(tail, spark.place, .5f), spark.size / 2 + stand.width,
            [&](Vector2 point) {
                float share = 0, away = AwayFrom(point, tail, spark.place, share);
                // The streak widens from .15 of its width at the tail to all of it at the head.
                return 1 - away / (stand.width * .5f * (.15f + .85f * share) + .0001f);
            },
            Plate::Join);
    }
}

// Small shapes have their own coordinates from -1 to 1. InsidePolygon and InsideForm return how deep a point is inside; `tone`
// is the brightness there.
static float InsidePolygon(Vector2 point, std::initializer_list<Vector2> corners) {  // corners in clockwise order
    // The smallest distance to any side, negative outside. This only works for convex outlines;
    // others have to be put together from several, as the arrow is.
    float depth = 1e9f;
    for (auto corner = corners.begin(); corner != corners.end(); corner++) {
        Vector2 next = corner + 1 == corners.end() ? *corners.begin() : corner[1], side = (next - *corner).Normalized(),
                away = point - *corner;
        depth = std::min(depth, away.x * side.y - away.y * side.x);
    }
    return depth;
}
static float InsideForm(ShapeKind kind, Vector2 point, float phase, float& tone) {
    float x = point.x, y = point.y, radius = point.Length();
    tone = Clamp(.68f + (y - x) * .3f, .3f, 1);
    switch (kind) {
        case ShapeKind::Shards:
            tone = y > x * .25f ? .98f : .5f;
            return InsidePolygon(point, {{-1, -.1f}, {-.1f, .45f}, {1, .05f}, {.15f, -.4f}});
        case ShapeKind::Stars: {
            // Measured from the vertical and folded into one fifth of a circle, so one formula
            // serves all five points and one of them points up.
            float angle = std::remainder(std::atan2(x, y), 2 * 3.14159265f / 5),
                  edge = .5f / std::cos(std::min(.628f, std::fabs(angle)) - .628f * 1.02f);
            // 0 at a tip and 1 in a notch, where the edge lies at 1 and at 1 / 2.25 = .44.
            float fold = std::fabs(angle) / .62832f;
            edge = 1 / (1 + fold * 1.25f);
            return (edge - radius) * .72f;
        }
        case ShapeKind::Arrows:
            // Taking the minimum of depths keeps what lies inside all parts, and the maximum joins
            // parts. Here a triangular head is joined to a shaft, and the other forms are combined
            // the same way.
            return std::max(InsidePolygon(point, {{-.8f, .05f}, {0, 1}, {.8f, .05f}}),
                            std::min(.3f - std::fabs(x), std::min(.3f - y, y + 1)));
        case ShapeKind::Chevrons: {
            // Straightens the V into a level band from -.05 to .5. The band has slope .75, so .8 =
            // 1 / sqrt(1 + .75 * .75) turns the vertical distance into the distance at right
            // angles.
            float bend = y + std::fabs(x) * .75f;
            return std::min({1 - std::fabs(x), (.5f - bend) * .8f, (bend + .05f) * .8f});
        }
        case ShapeKind::Crosses:
            return std::max(std::min(.32f - std::fabs(x), .95f - std::fabs(y)),
                            std::min(.95f - std::fabs(x), .32f - std::fabs(y)));
        case ShapeKind::Coins: {
            // The coin spins about its vertical axis. The lower limit keeps it visible when seen
            // from the side.
            float wide = std::max(.16f, std::fabs(std::cos(phase)));
            Vector2 face(x / wide, y);
            tone = face.Length() > .62f ? .98f : face.x * .5f - face.y < -.1f ? .82f : .5f;
            return (1 - face.Length()) * std::min(1.f, wide * 1.4f);
        }
        case ShapeKind::Gems:
            tone = y > .25f ? (x < 0 ? .98f : .75f) : x < -.28f ? .75f : x < .28f ? .98f : .45f;
            return InsidePolygon(point, {{-.85f, .3f}, {-.45f, .8f}, {.45f, .8f}, {.85f, .3f}, {0, -.95f}});
        case ShapeKind::Cards: {  // the ace of diamonds, tumbling
            float wide = std::max(.3f, std::fabs(std::cos(phase)));
            x /= wide;
            tone = std::fabs(x) * 1.4f + std::fabs(y) < .48f ? .5f : .98f;
            // x was stretched to the unturned card, so the depth is scaled back; otherwise the
            // outline at the sides would get thinner as the card turns.
            return std::min((.66f - std::fabs(x)) * wide, .95f - std::fabs(y));
        }
        case ShapeKind::Drops: {
            // Round at positive x and drawn out at negative x. DrawForms turns x to the direction
            // of flight, so the round end leads.
            float wide = .62f * std::sqrt(std::max(0.f, 1 - x * x)) * (x < 0 ? .35f + .65f * (1 + x) : 1);
            tone = y > .1f && x > -.1f && y < .36f ? .98f : .6f;
            return wide - std::fabs(y);
        }
        case ShapeKind::Leaves: tone = y > 0 ? .98f : .55f; return .42f * (1 - x * x) - std::fabs(y);
        case ShapeKind::Skulls: {
            float head = std::max(.78f - Vector2(x, (y - .2f) * 1.05f).Length(),
                                  std::min(.42f - std::fabs(x), std::min(y + .95f, .2f - y)));
            // The absolute value of x mirrors the single eye to both sides. Eyes, nose and the
            // gaps between the teeth only darken the tone and leave the depth alone, so they are
            // not holes.
            float eye = .23f - Vector2(std::fabs(x) - .33f, y - .12f).Length(),
                  nose = std::min(.1f - std::fabs(x), .1f - std::fabs(y + .25f));
            if (std::max(eye, nose) > 0) tone = .02f;
            if (y < -.55f && std::fabs(std::remainder(x, .26f)) < .035f) tone = .02f;
            return head;
        }
        case ShapeKind::Shields: {
            // Straight sides down to .1, then a curve that closes at y = -.98.
            float edge = y > .1f ? .8f : .8f * std::sqrt(std::max(0.f, 1 - std::pow((.1f - y) / 1.08f, 2.f)));
            tone = x < 0 ? .98f : .6f;
            return std::min(edge - std::fabs(x), .85f - y + std::fabs(x) * .12f);
        }
        case ShapeKind::Swords: {
            tone = y > 0 ? .98f : .66f;
            float blade = std::min({.15f - std::fabs(y), (1 - x) * .4f - std::fabs(y) * .7f, x + .4f});
            float guard = std::min(.07f - std::fabs(x + .4f), .32f - std::fabs(y)),
                  grip = std::min({.08f - std::fabs(y), -.4f - x, x + .8f});
            // The handle takes its dark tone only where it lies deeper than the blade, so the two
            // do not mix where they meet.
            if (std::max(guard, grip) > blade) tone = .35f;
            return std::max({blade, guard, grip});
        }
        case ShapeKind::Marks:
            // An exclamation mark: a bar that widens upwards and a round dot below it.
            return std::max(std::min({.3f + y * .12f - std::fabs(x), 1 - y, y + .28f}), .28f - Vector2(x, y + .7f).Length());
        default: return 1 - radius;
    }
}
static void DrawForms(Plate& plate, const Stand& stand, bool loops) {
    for (const Flier& flier : FliersOf(stand, loops)) {
        if (flier.size <= 0) continue;
        // Drops, and shards that do not spin, are turned to the direction in which they fly.
        bool pointsAhead = stand.shape.kind == ShapeKind::Drops || (stand.shape.kind == ShapeKind::Shards && !stand.shape.spin);
        // `line` is the outline's thickness in the form's own coordinates. Dividing by the size
        // keeps it near .026 on the plate: at size .5 it is .052. The limits stop it from
        // swallowing tiny forms or vanishing on large ones.
        float turn = flier.turn + (pointsAhead ? std::atan2(flier.way.y, flier.way.x) / toRadians : 0),
              line = std::clamp(.026f / flier.size, .03f, .12f);
        Vector2 right = Direction(turn);
        plate.Draw(flier.place, flier.size * 1.05f, [&](Vector2 point) {
            // The last part is the phase that turns coins and cards; the index puts each at a
            // different angle.
            float tone = 1,
                  depth = InsideForm(stand.shape.kind, SeenFrom(right, point - flier.place) * (1 / flier.size),
                                     flier.index * 1.3f + flier.time * 9, tone);
            return depth <= 0 ? 0 : depth < line ? .02f : tone;
        });
    }
}

// Kinds without a case of their own go to DrawForms, so a new kind shows up as a group of plain
// discs until it is given a case here or in InsideForm. The flame gets no loop flag because it
// always repeats.
void DrawShape(Plate& plate, const Shape& shape, const Effect& effect, float time) {
    Stand stand{shape, time};
    switch (shape.kind) {
        case ShapeKind::Arc: return DrawArc(plate, stand);
        case ShapeKind::Cut: return DrawCut(plate, stand);
        case ShapeKind::Burst: return DrawBurst(plate, stand);
        case ShapeKind::Ring: return DrawRing(plate, stand);
        case ShapeKind::Cloud: return DrawCloud(plate, stand, effect.loop);
        case ShapeKind::Flame: return DrawFlame(plate, stand);
        case ShapeKind::Bolt: return DrawBolt(plate, stand);
        case ShapeKind::Beam: return DrawBeam(plate, stand);
        case ShapeKind::Spikes:
        case ShapeKind::Blades: return DrawSpikes(plate, stand);
        case ShapeKind::Roots: return DrawRoots(plate, stand);
        case ShapeKind::Sigil: return DrawSigil(plate, stand);
        case ShapeKind::Glow: return DrawGlow(plate, stand);
        case ShapeKind::Bubble: return DrawBubble(plate, stand);
        case ShapeKind::Block: return DrawBlock(plate, stand);
        case ShapeKind::Sparks: return DrawSparks(plate, stand, effect.loop);
        default: return DrawForms(plate, stand, effect.loop);
    }
}
