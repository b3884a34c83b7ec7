#include "tools/bake-stages/Piece.hpp"

#include <algorithm>

// Calls `change` for the visible pixels of a picture, with straight alpha.
template <class F> static void ForPixels(Canvas& canvas, F&& change) {
    uint8_t* pixels = canvas.Pixels();
    for (int y = 0; y < canvas.height; y++)
        for (int x = 0; x < canvas.width; x++) {
            uint8_t* at = pixels + size_t(y) * canvas.Stride() + x * 4;
            if (!at[3]) continue;
            float alpha = at[3] / 255.f, share = 1 / (255 * alpha);
            Color color = change(x, y, Color{at[2] * share, at[1] * share, at[0] * share, alpha});
            at[0] = uint8_t(Clamp(color.b, 0, 1) * alpha * 255 + .5f);
            at[1] = uint8_t(Clamp(color.g, 0, 1) * alpha * 255 + .5f);
            at[2] = uint8_t(Clamp(color.r, 0, 1) * alpha * 255 + .5f);
        }
    canvas.Touch();
}

static float Smooth(float value) {
    value = Clamp(value, 0, 1);
    return value * value * (3 - 2 * value);
}

// Tells whether a pixel is at an edge of the picture: 1 if the picture is transparent at the offset `reach` from it.
class Openness {
public:
    Openness(const Canvas& canvas, Vector2 reach, double softness) : mask(canvas.width, canvas.height, CAIRO_FORMAT_A8) {
        cairo_set_source_surface(mask.pen, canvas.surface, -reach.x, -reach.y);
        cairo_paint(mask.pen);
        Blur(mask, softness);
    }
    float At(int x, int y) const { return 1 - mask.Pixels()[size_t(y) * mask.Stride() + x] / 255.f; }

private:
    Canvas mask;
};

// Adds snow or moss on surfaces that face the sky, with an irregular lower edge. On strips, that edge repeats.
static void AddCap(Canvas& body, const StageLook& look, float pixelsPerMetre, int period) {
    bool isSnow = look.cap == CapKind::Snow;
    float thickness = pixelsPerMetre * (isSnow ? .15f : .1f);
    int waves = std::max(1, int(period / thickness));
    Openness open(body, {0, -thickness}, thickness * .16), high(body, {0, -thickness * .5f}, thickness * .12);
    Color shade = isSnow ? Mix(look.capColor, Hex("6f86c8"), .45f) : ShadeOf(look.capColor);
    ForPixels(body, [&](int x, int y, Color color) {
        float along = float(x) / period, ragged = float(Noise(along * waves, 7, waves)) * .5f + .3f;
        float cap = Smooth((open.At(x, y) - ragged) * 6);
        if (!isSnow) cap *= Smooth(float(Noise(along * (waves / 6 + 1), 3, waves / 6 + 1)) * 3 - .8f);
        return Mix(color, Mix(shade, look.capColor, Smooth((high.At(x, y) - .3f) * 4)).WithAlpha(color.a), cap);
    });
}

static void FinishPicture(Canvas& body, const StageLook& look, Plane plane, Finish finish, float foot, float pixelsPerMetre,
                          int period) {
    if (finish == Finish::None) return;
    if (finish == Finish::Full && look.cap != CapKind::None) AddCap(body, look, pixelsPerMetre, period);
    const PlaneTraits& traits = TraitsOf(plane);
    float rim = std::max(1.1f, pixelsPerMetre * .022f);
    Vector2 toSun(look.sun.x > 0 ? rim : -rim, -rim);
    // Edges that face the sun are lit. `thin` finds narrow forms such as blades of grass, whose edges get less light.
    Openness open(body, toSun, rim * .45), thin(body, toSun * -2.2f, rim * .45);
    bool isFront = plane == Plane::Front;  // the foreground is drawn dark, against the light
    Color veil = Mix(look.mist, look.haze, Clamp((traits.follow - .2f) * 1.5f, 0, 1));
    float rimShare = look.light.a * (isFront ? .12f : .75f);
    ForPixels(body, [&](int x, int y, Color color) {
        color = color * look.ambient;
        if (isFront) color = Mix(color, InkOf(look.ambient * Mix(look.leaf, look.haze, .4f)).WithAlpha(color.a), .86f);
        color = Mix(color, look.light.WithAlpha(color.a),
                    rimShare * Smooth((open.At(x, y) - .35f) * 2.2f) * (1 - .8f * thin.At(x, y)));
        float height = (foot - y) / pixelsPerMetre, mist = traits.mist * Smooth(1 - height / traits.mistHeight);
        float haze = traits.haze + (1 - traits.haze) * mist;
        return Mix(color, veil.WithAlpha(color.a), Clamp(haze * look.haziness, 0, 1));
    });
}

// Reduces colour and contrast behind the fighters, who are saturated with dark contours. So a green goblin stands out from
// green trees, and a violet mage from the evening sky.
static void QuietenBand(Canvas& body, const StageLook& look, Plane plane, float foot, float detail) {
    constexpr float top = 4.2f, fade = 1.8f;  // metres above the road
    const PlaneTraits& traits = TraitsOf(plane);
    auto greyed = [](Color color, float share) {
        float grey = .3f * color.r + .59f * color.g + .11f * color.b;
        return Mix(color, {grey, grey, grey, color.a}, share);
    };
    Color calm = greyed(Mix(look.mist, look.haze, .35f), .45f);
    ForPixels(body, [&](int, int y, Color color) {
        float share = traits.quiet * Smooth((top - traits.rise - (foot - float(y)) / detail) / fade);
        return Mix(greyed(color, .45f * share), calm.WithAlpha(color.a), .4f * share);
    });
}

static void AddShine(Canvas& body, const Canvas& shine, Plane plane) {
    cairo_identity_matrix(body.pen);
    cairo_set_source_surface(body.pen, shine.surface, 0, 0);
    cairo_paint_with_alpha(body.pen, 1 - TraitsOf(plane).haze * .6);
}

// Adds shadows to the picture of a thing, where the thing touches the road.
static void AddContactShadow(Canvas& body, Vector2 foot, float pixelsPerMetre) {
    const uint8_t* row = body.Pixels() + size_t(foot.y - pixelsPerMetre * .05f) * body.Stride();
    std::vector<Vector2> feet;  // start and end of each foot, in pixels
    for (int x = 0; x < body.width; x++) {
        if (row[x * 4 + 3] <= 200) continue;
        if (feet.empty() || float(x) - feet.back().y > pixelsPerMetre * .3f) feet.push_back({float(x), float(x)});
        feet.back().y = float(x);
    }
    for (Vector2 stand : feet) {
        cairo_save(body.pen);
        cairo_identity_matrix(body.pen);
        cairo_set_operator(body.pen, CAIRO_OPERATOR_DEST_OVER);
        cairo_translate(body.pen, (stand.x + stand.y) / 2, foot.y + pixelsPerMetre * .01f);
        cairo_scale(body.pen, (stand.y - stand.x) * .5 + pixelsPerMetre * .16, pixelsPerMetre * .1);
        TraceCircle(body.pen, 0, 0, 1);
        FillRadial(body.pen, 0, 0, 1, {{0, Hex("140a2490")}, {.75, Hex("140a2470")}, {1, Hex("140a2400")}});
        cairo_restore(body.pen);
    }
}

static uint32_t SeedOf(std::string_view name, int variant) {
    uint32_t seed = uint32_t(variant);
    for (char letter : name) seed = Chance::Hash(seed ^ uint8_t(letter));
    return seed;
}

Piece PaintPiece(const Thing& thing, int variant, const StageLook& look, Plane plane, float size) {
    constexpr float margin = .3f;  // for glows and irregular edges, as a fraction of the thing's size
    float detail = thing.detail ? thing.detail : TraitsOf(plane).detail, scale = detail * size / thing.height;
    int width = int((thing.width * (1 + 2 * margin)) * scale) + 8,
        height = int((thing.height * (1 + margin) + thing.below + .1f) * scale) + 8;
    Vector2 foot(width / 2.f, height - (thing.below + .1f) * scale - 4);
    Canvas body(width, height), shine(width, height);
    for (Canvas* canvas : {&body, &shine}) {
        cairo_translate(canvas->pen, foot.x, foot.y);
        cairo_scale(canvas->pen, scale / 100, scale / 100);
    }
    Chance chance(SeedOf(thing.name, variant));
    Easel easel{body, shine, look, chance, variant};
    thing.paint(easel);
    FinishPicture(body, look, plane, thing.finish, foot.y, scale, width);
    if (thing.finish != Finish::None && !thing.walk) QuietenBand(body, look, plane, foot.y, detail);
    if (thing.isJoined) {
        int wide = int(thing.width * scale + .5f) + 2;  // one extra pixel at each end, to avoid gaps
        Canvas part(wide, height);
        cairo_set_source_surface(part.pen, body.surface, wide / 2. - foot.x, 0);
        cairo_paint(part.pen);
        return {std::move(part), {wide / 2.f, foot.y}, detail};
    }
    if (plane == Plane::Road && thing.finish == Finish::Full) AddContactShadow(body, foot, scale);
    AddShine(body, shine, plane);
    if (plane == Plane::Front) Blur(body, 1);
    return {std::move(body), foot, detail, thing.isLight};
}

Piece PaintPiece(const Strip& strip, const StageLook& look, Plane plane) {
    float detail = TraitsOf(plane).detail;
    int length = int(strip.length * detail + .5f),
        margin = strip.finish == Finish::None ? 0 : 40;  // light and snow must not treat the ends as edges
    int height = int((strip.height + strip.below) * detail);
    float foot = strip.height * detail;
    Canvas body(length + 2 * margin, height), shine(length + 2 * margin, height);
    for (Canvas* canvas : {&body, &shine}) {
        cairo_translate(canvas->pen, margin, foot);
        cairo_scale(canvas->pen, length / strip.length / 100, detail / 100);
    }
    Chance chance(SeedOf(strip.name, 0));
    Easel easel{body, shine, look, chance, 0};
    strip.paint(easel, strip.length * 100);
    FinishPicture(body, look, plane, strip.finish, foot, detail, length);
    if (strip.finish != Finish::None && plane != Plane::Road) QuietenBand(body, look, plane, foot, detail);
    AddShine(body, shine, plane);
    Canvas part(length + (margin ? 1 : 0), height);  // one extra pixel at the end, to avoid gaps
    cairo_set_source_surface(part.pen, body.surface, -margin, 0);
    cairo_paint(part.pen);
    return {std::move(part), {0, foot}, detail};
}
