// Frames of items and heroes. Grades also differ in shape, for players who cannot tell the colours apart: rays from epic on,
// gems in the frame from unique on, a glow from legendary on, a second line for ultimate.
#include <cctype>
#include <cmath>

#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

// The position in this list is the rank that the code below compares with: 2 is Epic, 3 Unique, 4
// Legendary, 5 Ultimate. The names also become the ends of piece names such as SlotEpic, by which
// DrawSlot and DrawPortrait pick their frames.
static const std::vector<std::string> grades{"Common", "Rare", "Epic", "Unique", "Legendary", "Ultimate"};

// Turns the name of a grade into the name of its colour: Epic gives epic, and with Ground added,
// the colour behind it. The name must not be empty, since substr(1) would throw.
static std::string ToneOf(const std::string& grade) { return char(std::tolower(grade[0])) + grade.substr(1); }

// Darkens a colour until a text in it can be read on a card without an outline.
static Color DimForText(Color color) {
    constexpr float gamma = 2.2f, most = 0.12f;
    // Approximates the brightness that the eye sees: the channels are made linear and weighted,
    // with weights that add up to 1.
    float light = 0.21f * std::pow(color.r, gamma) + 0.72f * std::pow(color.g, gamma) + 0.07f * std::pow(color.b, gamma);
    // Scaling the channels by share scales the light by share to the power of 2.2, hence the root.
    // White has a light of 1 and gets a share of .38. Darker colours than the limit keep a share
    // of 1, and so does black, where the division gives infinity.
    float share = std::min(1.f, std::pow(most / light, 1 / gamma));
    return {color.r * share, color.g * share, color.b * share, color.a};
}

void Kit::AddSlots() {
    auto stone = [this](cairo_t* pen, double x, double y, double size) {
        FillDiamond(pen, x, y, size, ColorOf("ink"));
        FillDiamond(pen, x, y, size - 3, ColorOf("goldLight"));
    };
    auto fillMetal = [](cairo_t* pen, const Rect& box, double radius, Color frame) {
        TraceBox(pen, box, radius);
        // The narrow step from .45 to .55 looks like the edge of a reflection, and the colour then
        // returns to that of the frame.
        FillVertical(pen, box.y, box.y + box.height,
                     {{0, LightOf(frame)}, {.45, frame}, {.55, Mix(frame, ShadeOf(frame), .7f)}, {1, frame}});
    };
    for (int rank = 0; rank < int(grades.size()); rank++) {
        std::string tone = ToneOf(grades[rank]);
        Color frame = ColorOf(tone), ground = ColorOf(tone + "Ground"), ink = ColorOf("ink");
        float bleed = rank >= 4 ? 10 : 2;  // room for the glow
        // The copy capture also takes stone and fillMetal, which are local to AddSlots.
        Add("Slot" + grades[rank], {96, 96}, {}, bleed, [=, this](Canvas& canvas, const Rect& box) {
            cairo_t* pen = canvas.pen;
            double radius = Size("slotRadius");
            // A shadow in the colour of the frame makes the glow. It has to come first, so that
            // the box covers its middle and leaves only what lies outside.
            if (rank >= 4) DropShadow(canvas, box, radius, 0, 3.4, frame.WithAlpha(.9f));
            FillBox(pen, box, radius, ink);
            fillMetal(pen, Inset(box, 2.5f), radius - 2.5, frame);
            Rect field = Inset(box, 7);
            cairo_save(pen);
            TraceBox(pen, field, radius - 6);
            // The clip keeps the rays and the dark area inside the rounded field. The path has to
            // be preserved, as the next fill still needs it, and the restore below is what lifts
            // the clip again.
            cairo_clip_preserve(pen);
            FillRadial(pen, 48, 42, 64, {{0, Mix(ground, frame, .75f)}, {.55, ground}, {1, Mix(ground, ink, .55f)}});
            if (rank >= 2) DrawRays(pen, 48, 48, 68, 12, .13, LightOf(frame).WithAlpha(.45f), frame.WithAlpha(.1f));
            cairo_rectangle(pen, 0, 62, 96, 34);  // a dark area at the bottom for stars and quantity
            // Full darkness is reached at 88, just before the field ends at 89. DrawSlot sets the
            // stars around y 79 on this area.
            FillVertical(pen, 62, 88, {{0, ink.WithAlpha(0)}, {1, ink.WithAlpha(.62f)}});
            cairo_restore(pen);
            StrokeBox(pen, field, radius - 6, 2, Mix(ground, ink, .7f));
            if (rank >= 3) {
                // The gem reaches from -2 to 14, so it needs the bleed of 2 that even slots
                // without a glow have.
                stone(pen, 6, 48, 8);
                stone(pen, 90, 48, 8);
            }
            if (rank >= 5) StrokeBox(pen, Inset(box, 3.6f), radius - 3.6, 1.8, ColorOf("goldLight"));
        });
        // Cards can be stretched: for heroes, offers and summoned items.
        Add("Card" + grades[rank], {84, 96}, {36, 42}, bleed, [=, this](Canvas& canvas, const Rect& box) {
            cairo_t* pen = canvas.pen;
            double radius = Size("panelRadius") - 2;
            Color field = Mix(DimForText(ground), ColorOf("panelBottom"), .35f);  // a large plain ground would be garish
            if (rank >= 4) DropShadow(canvas, box, radius, 0, 3.4, frame.WithAlpha(.85f));
            FillBox(pen, box, radius, ink);
            fillMetal(pen, Inset(box, 3), radius - 3, frame);
            TraceBox(pen, Inset(box, 8.5f), radius - 8);
            FillVertical(pen, 8, box.height - 8, {{0, Mix(field, frame, .4f)}, {.5, field}, {1, Mix(field, ink, .7f)}});
            StrokeBox(pen, Inset(box, 8.5f), radius - 8, 2, Mix(field, ink, .7f));
            StrokeBox(pen, Inset(box, 12), radius - 11, 1.2, LightOf(frame).WithAlpha(.4f));
            // A gem ends 7 + 9 = 16 points from the edge, inside the borders of 36 and 42. The x
            // of 77 is the width of 84 less 7, so it has to follow a change of the width.
            for (double x : {7., 77.})  // gems in the corners, which are not stretched
                for (double y : {7., box.height - 7.})
                    if (rank >= 3) stone(pen, x, y, 9);
            if (rank >= 5) StrokeBox(pen, Inset(box, 4.4f), radius - 4, 1.8, ColorOf("goldLight"));
        });
        Add("Ring" + grades[rank], {88, 88}, {}, rank >= 4 ? 6 : 1,
            [=](Canvas& canvas, const Rect&) {  // frames for round portraits, transparent in the middle
                cairo_t* pen = canvas.pen;
                // The hole is cut by clearing pixels. In a group of its own this removes only
                // parts of the ring and leaves alone what is already on the canvas.
                cairo_push_group(pen);
                if (rank >= 4) {
                    TraceCircle(pen, 44, 44, 50);
                    // The colour is full up to .84 * 50 = 42, under the disc of radius 44, and
                    // fades out at 50, which is where the bleed of 6 ends.
                    FillRadial(pen, 44, 44, 50, {{0, frame}, {.84, frame}, {1, frame.WithAlpha(0)}});
                }
                FillDisc(pen, 44, 44, 44, ink);
                TraceCircle(pen, 44, 44, 41.5);
                FillVertical(pen, 2, 86, {{0, LightOf(frame)}, {.5, frame}, {1, ShadeOf(frame)}});
                FillDisc(pen, 44, 44, 36.5, ink);
                cairo_set_operator(pen, CAIRO_OPERATOR_CLEAR);
                // The hole is 2 points smaller than the ink disc before it, which leaves a dark
                // line inside the metal.
                TraceCircle(pen, 44, 44, 34.5);
                cairo_fill(pen);
                cairo_set_operator(pen, CAIRO_OPERATOR_OVER);
                // Gems come after the hole and with the normal operator restored, or they would
                // erase instead of paint.
                if (rank >= 3) stone(pen, 44, 85, 8.5);
                if (rank >= 5) {
                    stone(pen, 3.5, 44, 7.5);
                    stone(pen, 84.5, 44, 7.5);
                }
                cairo_pop_group_to_source(pen);
                cairo_paint(pen);
            });
        // A label, on which the game writes the name of a grade.
        Add("Tag" + grades[rank], {56, 26}, {12, 0}, 0, [=](Canvas& canvas, const Rect& box) {
            FillBox(canvas.pen, box, 8, ink);
            FillBox(canvas.pen, Inset(box, 2), 6, frame, Mix(frame, ground, .8f));
            StrokeBox(canvas.pen, Inset(box, 2.6f), 5.4, 1, LightOf(frame).WithAlpha(.7f));
        });
    }
    Add("SlotEmpty", {60, 60}, {26, 26}, 0, [this](Canvas& canvas, const Rect& box) {
        // Paints the Inset piece into this larger box. The look-up sits in the paint function, so
        // Inset has to exist when this piece is painted, not yet when it is added.
        Find("Inset")->paint(canvas, box);
        StrokeBox(canvas.pen, Inset(box, 12), 8, 1.4, ColorOf("panelEdge").WithAlpha(.18f));
    });
    Add("SlotLocked", {96, 96}, {}, 0, [this](Canvas& canvas, const Rect& box) {
        Find("Inset")->paint(canvas, box);
        icons.Draw(canvas, "Lock", {30, 28, 36, 36}, palette);
    });
    Add("SlotChosen", {60, 60}, {29, 29}, 7, [this](Canvas& canvas, const Rect& box) {  // around the chosen slot
        double radius = Size("slotRadius");
        // The line runs 3 points outside the slot and is 7 wide, so it covers -.5 to 6.5 outside
        // and fits the bleed of 7. The second, narrower line leaves ink on both sides.
        StrokeBox(canvas.pen, Inset(box, -3), radius + 3, 7, ColorOf("ink"));
        StrokeBox(canvas.pen, Inset(box, -3), radius + 3, 4, ColorOf("text"));
    });
    Add("PortraitGround", {72, 72}, {}, 0, [this](Canvas& canvas, const Rect&) {
        FillDisc(canvas.pen, 36, 36, 36, ColorOf("portraitTop"), ColorOf("portraitBottom"));
    });
    // Has the size and borders of a card, so a card and its back fill the same box alike.
    Add("CardBack", {84, 96}, {36, 42}, 2, [this](Canvas& canvas, const Rect& box) {
        cairo_t* pen = canvas.pen;
        double radius = Size("panelRadius") - 2;
        FillBox(pen, box, radius, ColorOf("ink"));
        FillBox(pen, Inset(box, 3), radius - 3, ColorOf("goldLight"), ColorOf("goldDark"));
        FillBox(pen, Inset(box, 8), radius - 8, ColorOf("offerLip"), ColorOf("panelBottom"));
        StrokeBox(pen, Inset(box, 12), radius - 11, 1.4, ColorOf("gold").WithAlpha(.7f));
    });
}
