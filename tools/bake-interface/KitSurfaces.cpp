// Surfaces: panels, rows, insets, bubbles.
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

// The typical decoration of this interface: a fine gold line with notched corners, as on lacquered boxes.
static void DrawLacquerLine(cairo_t* pen, const Rect& box, double notch, double width, Color color) {
    double right = box.x + box.width, bottom = box.y + box.height;
    cairo_new_path(pen);
    // Goes clockwise from the top right corner. Each arc is centred on a corner and runs against
    // the clock, which bends it into the box. Cairo joins the end of one arc to the start of the
    // next with a straight line, and closing the path adds the top edge.
    cairo_arc_negative(pen, right, box.y, notch, M_PI, M_PI / 2);
    cairo_arc_negative(pen, right, bottom, notch, 1.5 * M_PI, M_PI);
    cairo_arc_negative(pen, box.x, bottom, notch, 0, -M_PI / 2);
    cairo_arc_negative(pen, box.x, box.y, notch, M_PI / 2, 0);
    cairo_close_path(pen);
    Stroke(pen, width, color);
    // The diamonds sit in the notches. With 3.4 against a notch of 9 they stay clear of the line.
    for (double x : {double(box.x), right})
        for (double y : {double(box.y), bottom}) FillDiamond(pen, x, y, 3.4, color);
}

void Kit::AddSurfaces() {
    auto addPanel = [this](const std::string& name, bool hasLine) {
        // The middle 20 points stretch. The notches of the gold line end 12 + 9 = 21 points from
        // the edge, well inside the border of 42, so their curves keep their shape.
        Add(name, {104, 104}, {42, 42}, 14, [this, hasLine](Canvas& canvas, const Rect& box) {
            cairo_t* pen = canvas.pen;
            double radius = Size("panelRadius");
            // The shadow comes first and falls outside the box, which is what the bleed of 14 is
            // for.
            DropShadow(canvas, Inset(box, 1), radius, 5, 4, ColorOf("shadow"));
            FillBox(pen, box, radius, ColorOf("ink"));
            // Insets of 3 and 5 leave an ink outline 3 wide and an edge 2 wide.
            FillBox(pen, Inset(box, 3), radius - 3, ColorOf("panelEdge"), Mix(ColorOf("panelEdge"), ColorOf("panelBottom"), .7f));
            FillBox(pen, Inset(box, 5), radius - 5, ColorOf("panelTop"), ColorOf("panelBottom"));
            if (hasLine) DrawLacquerLine(pen, Inset(box, 12), 9, 1.6, ColorOf("gold").WithAlpha(.8f));
        });
    };
    addPanel("Panel", true);
    addPanel("PanelPlain", false);

    auto addRow = [this](const std::string& name, const std::string& face, Color edge, float edgeWidth) {
        // The face is kept as a name and looked up when the row is painted, while the edge is a
        // finished colour, because its callers change its opacity first.
        Add(name, {56, 56}, {20, 20}, 6, [this, face, edge, edgeWidth](Canvas& canvas, const Rect& box) {
            double radius = Size("cardRadius");
            Color middle = ColorOf(face);
            DropShadow(canvas, Inset(box, 1), radius, 2.5f, 1.5, ColorOf("shadow"));
            FillBox(canvas.pen, box, radius, ColorOf("ink"));
            FillBox(canvas.pen, Inset(box, 2.5f), radius - 2.5, Mix(middle, LightOf(middle), .2f), ShadeOf(middle));
            // Centred 3.5 points inside, a line of 1.6 covers 2.7 to 4.3 and so starts right after
            // the ink outline of 2.5.
            StrokeBox(canvas.pen, Inset(box, 3.5f), radius - 3.5, edgeWidth, edge);
        });
    };
    addRow("Row", "row", ColorOf("panelEdge").WithAlpha(.55f), 1.6f);
    addRow("RowPressed", "panelTop", ColorOf("panelEdge").WithAlpha(.3f), 1.6f);
    addRow("RowChosen", "rowLit", ColorOf("gold"), 2.2f);
    addRow("RowInactive", "inactiveLip", ColorOf("inactiveTop").WithAlpha(.35f), 1.6f);

    auto addFrame = [this](const std::string& name, Color edge, float glow) {  // around a picture, whose corners it covers
        Add(name, {72, 72}, {28, 28}, 14, [this, edge, glow](Canvas& canvas, const Rect& box) {
            cairo_t* pen = canvas.pen;
            double radius = Size("panelRadius");
            // Builds the glow from six lines that move outwards, get wider and get fainter. With a
            // glow of .5 their opacity falls from .17 to .06, and the last one ends about 14
            // points outside, at the bleed. A glow of 0 skips the loop.
            for (int i = 0; glow > 0 && i < 6; i++)
                StrokeBox(pen, Inset(box, -float(i)), radius + i, 4 + 3 * i, edge.WithAlpha(glow / float(i + 3)));
            StrokeBox(pen, Inset(box, 5), radius - 5, 10, ColorOf("ink"));
            StrokeBox(pen, Inset(box, 5), radius - 5, 4, edge);
            StrokeBox(pen, Inset(box, 4), radius - 4, 1.2f, LightOf(edge));
        });
    };
    addFrame("PictureFrame", Mix(ColorOf("goldDark"), ColorOf("gold"), .45f), 0);
    addFrame("PictureFrameChosen", ColorOf("gold"), .5f);
    Add("Inset", {48, 48}, {18, 18}, 0, [this](Canvas& canvas, const Rect& box) {
        // SlotEmpty and SlotLocked run this function with boxes of other sizes, so its measures
        // have to come from the box.
        double radius = Size("cardRadius");
        FillBox(canvas.pen, box, radius, ColorOf("inset"));
        // The line lies 1.5 inside and is 3 wide, so it ends at the edge of the box and needs no
        // bleed.
        StrokeBox(canvas.pen, Inset(box, 1.5f), radius - 1.5, 3, ColorOf("insetEdge").WithAlpha(.6f));
        StrokeBox(canvas.pen, Inset(box, .75f), radius, 1.5, ColorOf("panelEdge").WithAlpha(.35f));
    });
    Add("Chip", {44, 42}, {16, 16}, 0, [this](Canvas& canvas, const Rect& box) {  // behind currencies and names
        FillBox(canvas.pen, box, 14, ColorOf("chip"));
        StrokeBox(canvas.pen, Inset(box, 1), 13, 2, ColorOf("panelEdge").WithAlpha(.6f));
    });
    Add("Tooltip", {56, 56}, {18, 18}, 8, [this](Canvas& canvas, const Rect& box) {
        DropShadow(canvas, box, 12, 4, 2, ColorOf("shadow"));
        FillBox(canvas.pen, box, 12, ColorOf("gold"), ColorOf("goldDark"));
        FillBox(canvas.pen, Inset(box, 2), 10, ColorOf("ink"));
        FillBox(canvas.pen, Inset(box, 3.5f), 8.5, Mix(ColorOf("panelBottom"), ColorOf("panelTop"), .3f), ColorOf("ink"));
    });
    Add("TooltipArrow", {28, 16}, {}, 0, [this](Canvas& canvas, const Rect&) {
        TraceRing(canvas.pen, ParseKnots("0,0! 28,0! 14,15!"));
        Fill(canvas.pen, ColorOf("goldDark"));
        // The dark triangle starts above the image, so no gold is left along most of the top edge,
        // and the two slanted sides keep a gold line.
        TraceRing(canvas.pen, ParseKnots("3.5,-1! 24.5,-1! 14,11.5!"));
        Fill(canvas.pen, ColorOf("ink"));
    });
    Add("Dialog", {96, 96}, {34, 34}, 10, [this](Canvas& canvas, const Rect& box) {  // a speech bubble
        DropShadow(canvas, box, 22, 4, 3, ColorOf("shadow"));
        FillBox(canvas.pen, box, 22, ColorOf("ink"));
        FillBox(canvas.pen, Inset(box, 3), 19, ColorOf("gold"), ColorOf("goldDark"));
        FillBox(canvas.pen, Inset(box, 5.5f), 16.5, Mix(ColorOf("ink"), ColorOf("panelBottom"), .5f).WithAlpha(.97f),
                ColorOf("ink").WithAlpha(.97f));
        StrokeBox(canvas.pen, Inset(box, 9), 13, 1.2, ColorOf("gold").WithAlpha(.35f));
    });
    Add("DialogName", {64, 40}, {24, 18}, 0, [this](Canvas& canvas, const Rect& box) {
        FillBox(canvas.pen, box, 12, ColorOf("ink"));
        FillBox(canvas.pen, Inset(box, 3), 9, ColorOf("goldLight"), ColorOf("gold"));
        FillBox(canvas.pen, Inset(box, 5), 7, ColorOf("dangerBottom"), ColorOf("dangerLip"));
    });
    Add("Shadow", {64, 64}, {30, 30}, 0, [this](Canvas& canvas, const Rect& box) {  // below floating elements
        // The shadow spreads into the 16 points around its core, which belong to the size and not
        // to a bleed. The box for this piece therefore has to be larger than the element above it.
        DropShadow(canvas, Inset(box, 16), 14, 0, 5, ColorOf("shadow").WithAlpha(.9f));
    });
    // Fills one point beyond each side, so that the pixels at the rim are fully white, without
    // soft edges.
    Add("White", {4, 4}, {}, 0, [](Canvas& canvas, const Rect& box) { FillBox(canvas.pen, Inset(box, -1), 0, {1, 1, 1, 1}); });
}
