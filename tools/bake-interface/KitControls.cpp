// Switches, sliders, text fields and scroll bars.
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

// The layers of a control are nested boxes or discs, painted from the outside in. Where a box is
// inset, its radius shrinks by about as much, so the rim keeps its width around the corners.
void Kit::AddControls() {
    auto addToggle = [this](const std::string& name, const std::string& tone) {
        // A radius of 24 is half the height of 48, which gives round ends. The paint function
        // copies the tone, because the reference to it ends with this call.
        Add(name, {88, 48}, {}, 0, [this, tone](Canvas& canvas, const Rect& box) {
            Color face = ColorOf(tone);
            FillBox(canvas.pen, box, 24, ColorOf("ink"));
            FillBox(canvas.pen, Inset(box, 3), 21, ShadeOf(face), face);
            StrokeBox(canvas.pen, Inset(box, 4), 20, 1.2, LightOf(face).WithAlpha(.35f));
        });
    };
    addToggle("ToggleOn", "on");
    addToggle("ToggleOff", "inactiveLip");
    Add("Knob", {40, 40}, {}, 0, [this](Canvas& canvas, const Rect&) {
        FillDisc(canvas.pen, 20, 20, 20, ColorOf("ink"));
        FillDisc(canvas.pen, 20, 20, 17.5, ColorOf("knobTop"), ColorOf("knobBottom"));
        // This gradient ends in knobTop, while the one below it starts with that colour, so the
        // middle looks sunk in.
        FillDisc(canvas.pen, 20, 20, 11, Mix(ColorOf("knobBottom"), ColorOf("knobTop"), .4f), ColorOf("knobTop"));
    });
    Add("SliderKnob", {44, 44}, {}, 0, [this](Canvas& canvas, const Rect&) {
        FillDisc(canvas.pen, 22, 22, 22, ColorOf("ink"));
        FillDisc(canvas.pen, 22, 22, 19.5, ColorOf("goldLight"), ColorOf("gold"));
        FillDiamond(canvas.pen, 22, 22, 7.5, ColorOf("goldDark"));
    });
    // There are borders at the top and bottom only. Their 10 points hold the round ends of radius
    // 6, and the 16 points between them stretch.
    Add("ScrollTrack", {12, 36}, {0, 10}, 0,
        [this](Canvas& canvas, const Rect& box) { FillBox(canvas.pen, box, 6, ColorOf("inset")); });
    Add("ScrollThumb", {12, 36}, {0, 10}, 0, [this](Canvas& canvas, const Rect& box) {
        FillBox(canvas.pen, Inset(box, 1.5f), 4.5, ColorOf("textGold"), ColorOf("gold"));
    });
    auto addField = [this](const std::string& name, Color edge, bool hasArrow) {
        // With an arrow the side borders are 40 wide. Only x 40 to 56 is stretched then, and the
        // arrow, at x 62 to 82, keeps its shape.
        Add(name, {hasArrow ? 96.f : 44.f, 48}, {hasArrow ? 40.f : 18.f, 18}, 0,
            [this, edge, hasArrow](Canvas& canvas, const Rect& box) {
                FillBox(canvas.pen, box, 12, ColorOf("ink"));
                FillBox(canvas.pen, Inset(box, 2), 10, edge);
                FillBox(canvas.pen, Inset(box, 4), 8, Mix(ColorOf("ink"), ColorOf("panelBottom"), .3f), ColorOf("panelBottom"));
                // The arrow spans y 14 to 34 and so crosses the rows that stretch, 18 to 30. It
                // stays undistorted at the piece's own height of 48.
                if (hasArrow) icons.Draw(canvas, "ArrowDown", {box.width - 34, 14, 20, 20}, palette);
            });
    };
    addField("Field", Mix(ColorOf("panelEdge"), ColorOf("ink"), .4f), false);
    addField("FieldActive", ColorOf("gold"), false);
    addField("DropDown", Mix(ColorOf("panelEdge"), ColorOf("ink"), .4f), true);
    for (bool isChecked : {false, true})
        Add(isChecked ? "CheckBoxOn" : "CheckBox", {44, 44}, {}, 0, [this, isChecked](Canvas& canvas, const Rect& box) {
            // Both states have the same layers and differ in the edge colour and the tick, so
            // nothing moves when one image replaces the other.
            FillBox(canvas.pen, box, 12, ColorOf("ink"));
            FillBox(canvas.pen, Inset(box, 2), 10, isChecked ? ColorOf("gold") : Mix(ColorOf("panelEdge"), ColorOf("ink"), .4f));
            FillBox(canvas.pen, Inset(box, 4.5f), 7.5, ColorOf("ink"), ColorOf("panelBottom"));
            if (isChecked) icons.Draw(canvas, "CheckGreen", {6, 4, 36, 36}, palette);
        });
}
