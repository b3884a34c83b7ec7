/*
 * Adds the parts of meters to the kit: troughs, the fills that go into them, notches and a boss
 * bar. The parts are separate pieces that are laid over each other, so their measures depend on
 * each other: the space inside a trough has to match the height and radius of a fill. Fills share
 * one paint function and differ in their tone.
 */
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

void Kit::AddMeters() {
    // The game draws a fill into the bar, 3 points from its edges, and cuts it off at the current value.
    Add("Bar", {40, 24}, {11, 0}, 0, [this](Canvas& canvas, const Rect& box) {
        FillBox(canvas.pen, box, 9, ColorOf("ink"));
        // The trough is 24 - 2 * 3 = 18 high with a radius of 6, the same as a fill.
        FillBox(canvas.pen, Inset(box, 3), 6, Mix(ColorOf("ink"), ColorOf("panelTop"), .3f),
                Mix(ColorOf("ink"), ColorOf("panelTop"), .55f));
    });
    Add("BarThin", {32, 14}, {8, 0}, 0, [this](Canvas& canvas, const Rect& box) {
        FillBox(canvas.pen, box, 7, ColorOf("ink"));
        FillBox(canvas.pen, Inset(box, 2.5f), 4.5, Mix(ColorOf("ink"), ColorOf("panelTop"), .45f));
    });
    auto addFill = [this](const std::string& name, Color tone) {
        Add(name, {28, 18}, {7, 0}, 0, [tone](Canvas& canvas, const Rect& box) {
            TraceBox(canvas.pen, box, 6);
            // The two equal stops keep the top 2.5 points evenly light. The quick change between
            // .42 and .46 gives a sharp edge below the middle, like a reflection on glass.
            FillVertical(canvas.pen, 0, box.height,
                         {{0, LightOf(tone)},
                          {.14, LightOf(tone)},
                          {.42, tone},
                          {.46, Mix(tone, ShadeOf(tone), .25f)},
                          {1, Mix(tone, ShadeOf(tone), .75f)}});
        });
    };
    for (auto [name, tone] : {std::pair("FillHealth", "health"),
                              {"FillHealthLow", "healthLow"},
                              {"FillMana", "mana"},
                              {"FillEnergy", "energy"},
                              {"FillBoss", "boss"},
                              {"FillShield", "shield"},
                              {"FillExperience", "experience"},
                              {"FillLoss", "lag"}})
        addFill(name, ColorOf(tone));
    Add("BarNotch", {4, 18}, {}, 0, [this](Canvas& canvas, const Rect& box) {  // divides long bars into countable parts
        FillBox(canvas.pen, Inset(box, 1, 0), 0, ColorOf("ink").WithAlpha(.75f));
    });
    Add("BossBar", {120, 40}, {50, 0}, 0, [this](Canvas& canvas, const Rect& box) {
        cairo_t* pen = canvas.pen;
        // The frame ends at x 14 and 106, the centres of the two diamonds, which hide its corners.
        // They reach 28 points inwards, well within the border of 50, so they are never stretched.
        Rect bar = Inset(box, 14, 6);
        // A negative inset makes the box larger: the outline lies 2 points outside the frame.
        FillBox(pen, Inset(bar, -2), 9, ColorOf("ink"));
        FillBox(pen, bar, 7, ColorOf("goldLight"), ColorOf("goldDark"));
        FillBox(pen, Inset(bar, 2.5f), 5, ColorOf("ink"));
        // The trough starts 14 + 5 = 19 points from the left and 6 + 5 = 11 from the top, and is
        // 18 high. DrawBattle places its boss fill by these numbers.
        FillBox(pen, Inset(bar, 5), 3, Mix(ColorOf("ink"), ColorOf("panelTop"), .4f));
        for (float x : {14.f, box.width - 14}) {
            FillDiamond(pen, x, 20, 14, ColorOf("ink"));
            FillDiamond(pen, x, 20, 11, ColorOf("gold"));
            FillDiamond(pen, x, 20, 6.5, ColorOf("dangerLip"));
            FillDiamond(pen, x, 20, 4.5, ColorOf("alert"));
        }
    });
}
