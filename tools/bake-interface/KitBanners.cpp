// Headings and notices: ribbons, toasts, the frame above a screen.
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

// `solid` is the share of the width, around the middle, that keeps the full colour: .4 puts the
// inner stops at .3 and .7, and the colour fades out from there to both ends.
static void FadeToSides(cairo_t* pen, const Rect& box, Color color, float solid) {
    cairo_rectangle(pen, box.x, box.y, box.width, box.height);
    FillLinear(pen, {box.x, 0}, {box.x + box.width, 0},
               {{0, color.WithAlpha(0)}, {.5 - solid / 2, color}, {.5 + solid / 2, color}, {1, color.WithAlpha(0)}});
}

void Kit::AddBanners() {
    // A silk banner whose ends are folded behind it.
    auto addRibbon = [this](const std::string& name, const std::string& tone) {
        // The borders of 96 leave 28 of the 220 points to stretch. The folded ends reach in to 46
        // + 26 = 72, so they lie wholly within the borders and keep their shape.
        Add(name, {220, 92}, {96, 0}, 0, [this, tone](Canvas& canvas, const Rect& box) {
            cairo_t* pen = canvas.pen;
            Color light = ColorOf(tone + "Top"), middle = ColorOf(tone + "Bottom"), deep = ColorOf(tone + "Lip"),
                  ink = ColorOf("ink");
            Rect cloth = {box.x + 46, box.y + 2, box.width - 92, box.height - 16};
            // Both ends use the same knots. The origin moves to the cloth's edge and the left side
            // is mirrored, so that positive x points outwards on both. The tip at 44 then ends 2
            // points from the box's edge, which leaves room for half of the 4 point outline.
            for (int side : {-1, 1}) {
                cairo_save(pen);
                cairo_translate(pen, side < 0 ? cloth.x : cloth.x + cloth.width, 0);
                cairo_scale(pen, side, 1);
                TraceRing(pen, {{-26, 14, 0, true}, {44, 14, 0, true}, {27, 52, 0, true}, {44, 90, 0, true}, {-26, 90, 0, true}});
                FillVertical(pen, box.y, box.y + box.height, {{0, Mix(middle, deep, .5f)}, {1, deep}}, true);
                Stroke(pen, 4, ink);
                // The dark triangle is the fold between the cloth and its end. It starts at the
                // cloth's edge and runs 20 points inwards; the cloth, which is painted later,
                // hides its upper part.
                TraceRing(pen, {{0, 76, 0, true}, {0, 90, 0, true}, {-20, 78, 0, true}});
                Fill(pen, Mix(deep, ink, .6f));
                cairo_restore(pen);
            }
            // The cloth must come after both ends, because it covers their inner parts.
            FillBox(pen, Inset(cloth, -2), 10, ink);
            TraceBox(pen, Inset(cloth, 2), 7);
            FillVertical(pen, cloth.y, cloth.y + cloth.height,
                         {{0, light}, {.25, Mix(middle, light, .35f)}, {1, Mix(middle, deep, .35f)}});
            StrokeBox(pen, Inset(cloth, 7), 4, 2, ColorOf("gold"));
        });
    };
    addRibbon("Ribbon", "danger");
    addRibbon("RibbonOffer", "offer");
    addRibbon("RibbonDefeat", "inactive");

    Add("Toast", {240, 60}, {80, 0}, 0, [this](Canvas& canvas, const Rect& box) {
        // With a width of 240 the dark ground is solid from 72 to 168, so the middle that
        // stretches, 80 to 160, has one even tone. The gold lines begin to fade a little nearer to
        // the middle.
        FadeToSides(canvas.pen, Inset(box, 0, 3), ColorOf("ink").WithAlpha(.88f), .4f);
        FadeToSides(canvas.pen, {box.x, box.y + 2, box.width, 2}, ColorOf("gold"), .3f);
        FadeToSides(canvas.pen, {box.x, box.y + box.height - 4, box.width, 2}, ColorOf("gold"), .3f);
    });
    Add("Header", {64, 84}, {20, 0}, 0, [this](Canvas& canvas, const Rect& box) {  // behind title and currencies of a screen
        cairo_rectangle(canvas.pen, box.x, box.y, box.width, box.height);
        FillVertical(
            canvas.pen, 0, box.height,
            {{0, ColorOf("ink").WithAlpha(.92f)}, {.6, ColorOf("ink").WithAlpha(.7f)}, {1, ColorOf("ink").WithAlpha(0)}});
    });
    Add("HeaderTitle", {220, 64}, {70, 0}, 0, [this](Canvas& canvas, const Rect&) {  // behind the title, after the back button
        TraceRing(canvas.pen, ParseKnots("0,3! 196,3! 216,32! 196,61! 0,61!"));
        // The plate is opaque from .3 * 220 = 66 points on, so its fade lies within the left
        // border of 70 and is not stretched.
        FillLinear(canvas.pen, {0, 0}, {220, 0},
                   {{0, ColorOf("panelTop").WithAlpha(0)}, {.3, ColorOf("panelTop")}, {1, ColorOf("panelBottom")}}, true);
        // Drops the plate's contour, which would otherwise be stroked in gold together with the
        // two lines below.
        cairo_new_path(canvas.pen);
        // Two separate lines, above and below, run to the same tip at the right; the left side
        // stays open.
        for (double y : {4., 60.}) {
            cairo_move_to(canvas.pen, 70, y);
            cairo_line_to(canvas.pen, 195, y);
            cairo_line_to(canvas.pen, 215, 32);
        }
        cairo_set_line_width(canvas.pen, 2.4);
        // Gold fades in from 70 to 150. Beyond its last stop a cairo gradient keeps that stop's
        // colour, so the pointed end is fully gold.
        cairo_pattern_t* fade = cairo_pattern_create_linear(70, 0, 150, 0);
        Color gold = ColorOf("gold");
        cairo_pattern_add_color_stop_rgba(fade, 0, gold.r, gold.g, gold.b, 0);
        cairo_pattern_add_color_stop_rgba(fade, 1, gold.r, gold.g, gold.b, 1);
        cairo_set_source(canvas.pen, fade);
        cairo_stroke(canvas.pen);
        // The context holds its own reference to the source, so this gives up only the one from
        // the creation.
        cairo_pattern_destroy(fade);
        // Covers the place where the two lines meet.
        FillDiamond(canvas.pen, 214, 32, 5, gold);
    });
    Add("Divider", {160, 14}, {62, 0}, 0, [this](Canvas& canvas, const Rect& box) {
        FadeToSides(canvas.pen, {0, 6, box.width, 2}, ColorOf("gold"), .3f);
        FillDiamond(canvas.pen, 80, 7, 6.5, ColorOf("gold"));
        // A smaller dark diamond on the gold one leaves only a gold frame.
        FillDiamond(canvas.pen, 80, 7, 3, ColorOf("panelBottom"));
        for (double x : {68., 92.}) FillDiamond(canvas.pen, x, 7, 3, ColorOf("gold"));
    });
    Add("Rays", {128, 128}, {}, 0, [](Canvas& canvas, const Rect&) {  // behind rewards; white, so that it can have any colour
        DrawRays(canvas.pen, 64, 64, 63, 14, .1, {1, 1, 1, .95f}, {1, 1, 1, .5f});
    });
    Add("Glow", {64, 64}, {}, 0, [](Canvas& canvas, const Rect&) {
        TraceCircle(canvas.pen, 32, 32, 32);
        std::vector<Stop> stops;
        // Nine stops imitate a curve, since cairo blends linearly between stops. Alpha falls from
        // 1 at the centre over .5^2.2, about .22, at half the radius to 0 at the rim.
        for (int i = 0; i <= 8; i++) stops.push_back({i / 8., {1, 1, 1, float(std::pow(1 - i / 8., 2.2))}});
        FillRadial(canvas.pen, 32, 32, 32, stops);
    });
}
