/*
 * Adds small marks to the kit: red dots, a ribbon, a loading spinner and a stage. AddMarks
 * registers each with a size and a function that paints it. The red dot and the badge share one
 * such function, which works from the box it gets, while the others use fixed coordinates that
 * have to change together with their size.
 */
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

void Kit::AddMarks() {
    auto fillAlert = [this](Canvas& canvas, const Rect& box) {
        Color alert = ColorOf("alert");
        double radius = box.height / 2;
        FillBox(canvas.pen, box, radius, ColorOf("ink"));
        FillBox(canvas.pen, Inset(box, 2), radius - 2, ColorOf("text"));
        TraceBox(canvas.pen, Inset(box, 4.2f), radius - 4.2);
        FillVertical(canvas.pen, 4, box.height - 4,
                     {{0, LightOf(alert)}, {.4, alert}, {1, Mix(alert, ColorOf("alertLine"), .5f)}});
    };
    Add("RedDot", {26, 26}, {}, 0, fillAlert);
    Add("Badge", {36, 36}, {17, 0}, 0, fillAlert);                              // a red dot, wide enough for a number
    Add("CornerRibbon", {84, 84}, {}, 0, [this](Canvas& canvas, const Rect&) {  // across the corner of an offer
        TraceRing(canvas.pen, ParseKnots("0,30! 0,66! 66,0! 30,0!"));
        // The gradient runs across the band. The inner edge, where x + y is 30, lies .31 of the
        // way to 48, 48, about where dangerTop starts to change. The outer edge, at 66, lies at
        // .69.
        FillLinear(canvas.pen, {0, 0}, {48, 48}, {{.3, ColorOf("dangerTop")}, {1, ColorOf("dangerBottom")}}, true);
        Stroke(canvas.pen, 2.5, ColorOf("dangerLine"));
    });
    Add("Spinner", {64, 64}, {}, 0, [this](Canvas& canvas, const Rect&) {  // for loading; the game rotates it
        for (int i = 0; i < 8; i++) {
            // The first diamond is at the top and the others follow clockwise. They grow from 3.4
            // to 7.7 and get more opaque, so the last one looks like the head of a trail.
            double angle = i * M_PI / 4 - M_PI / 2, size = 3.4 + i * .62;
            double x = 32 + 23 * std::cos(angle), y = 32 + 23 * std::sin(angle);
            FillDiamond(canvas.pen, x, y, size + 2, ColorOf("ink").WithAlpha(.3f + i * .1f));
            FillDiamond(canvas.pen, x, y, size,
                        Mix(ColorOf("panelEdge"), ColorOf("gold"), float(i) / 7).WithAlpha(.35f + i * .09f));
        }
    });
    Add("Stage", {320, 72}, {}, 0, [this](Canvas& canvas, const Rect&) {  // a disc on which a hero stands
        cairo_t* pen = canvas.pen;
        for (auto [fall, radius, color] :
             {std::tuple(11., 160., "ink"), {7., 157., "goldDark"}, {0., 157., "gold"}, {0., 151., "panelTop"}}) {
            // Goes from the lowest disc to the highest, so the first two show as a rim below the
            // gold one. The lowest ends at 30 + 11 + 28.8 = 69.8, inside the height of 72.
            TraceOval(pen, 160, 30 + fall, radius, radius * .18);
            Fill(pen, ColorOf(color));
        }
        TraceOval(pen, 160, 30, 151, 27);
        FillRadial(pen, 160, 30, 151, {{0, ColorOf("panelEdge").WithAlpha(.8f)}, {1, ColorOf("panelEdge").WithAlpha(0)}});
        TraceOval(pen, 160, 30, 122, 21);
        Stroke(pen, 1.6, ColorOf("gold").WithAlpha(.7f));
    });
}
