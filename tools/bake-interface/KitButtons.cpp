/*
 * Registers the buttons, each as stacked layers from the shadow up to the face. A tone is the
 * first part of colour names in the theme: "primary" leads to "primaryTop", "primaryBottom",
 * "primaryLip" and "primaryLine", so a new tone needs all four. Pressed versions are separate
 * pieces of the same size, so the game can exchange them in place. The close button reuses the
 * painter of the danger button and finds it by name when it is drawn.
 */
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

void Kit::AddButtons() {
    // The button's face is raised above a lower edge. A pressed button moves down and gets darker.
    auto addButton = [this](const std::string& name, const std::string& tone, bool isPressed) {
        Add(name, {64, 60}, {26, 26}, 6, [this, tone, isPressed](Canvas& canvas, const Rect& box) {
            cairo_t* pen = canvas.pen;
            double radius = Size("buttonRadius");
            // A raised face covers y from 3 to 50 in a box of 60, with 7 points of lip below it.
            // Pressed, it covers 7 to 55 and only 2 points of lip remain.
            float lip = isPressed ? 2 : 7, sink = isPressed ? 4 : 0, dim = isPressed ? .35f : 0;
            DropShadow(canvas, Inset(box, 2), radius, isPressed ? 1 : 4, 2, ColorOf("shadow"));
            // The height shrinks by as much as the top sinks, so the button's lower edge stays in
            // place when pressed.
            Rect body{box.x, box.y + sink, box.width, box.height - sink};
            FillBox(pen, body, radius, ColorOf(tone + "Line"));
            FillBox(pen, Inset(body, 3), radius - 3, ColorOf(tone + "Lip"));
            Rect face = Inset(body, 3);
            face.height -= lip;
            Color top = Mix(ColorOf(tone + "Top"), ColorOf(tone + "Bottom"), dim),
                  bottom = Mix(ColorOf(tone + "Bottom"), ColorOf(tone + "Lip"), dim);
            TraceBox(pen, face, radius - 3);
            // The two stops close to the middle make a sharp step from the lighter upper half to
            // the darker lower half, like a reflection.
            FillVertical(pen, face.y, face.y + face.height,
                         {{0, top}, {.49, Mix(top, bottom, .38f)}, {.51, Mix(top, bottom, .58f)}, {1, bottom}});
            // An inactive button gets no light edge, so it looks dull.
            if (tone != "inactive")
                StrokeBox(pen, Inset(face, 1.6f), radius - 4.6, 1.8, LightOf(top).WithAlpha(isPressed ? .35f : .8f));
        });
    };
    for (auto [name, tone] : {std::pair("Primary", "primary"),
                              {"Secondary", "secondary"},
                              {"Danger", "danger"},
                              {"Offer", "offer"},
                              {"Good", "good"}}) {
        addButton(std::string("Button") + name, tone, false);
        addButton(std::string("Button") + name + "Pressed", tone, true);
    }
    addButton("ButtonInactive", "inactive", false);

    Add("ButtonShine", {96, 60}, {}, 0, [this](Canvas& canvas, const Rect&) {  // moves across large buttons, clipped to them
        // Both strips move 24 points to the left over the height of 60, so they are parallel; they
        // are 34 and 10 points wide.
        for (const char* glint : {"30,0! 64,0! 40,60! 6,60!", "72,0! 82,0! 58,60! 48,60!"}) {
            TraceRing(canvas.pen, ParseKnots(glint));
            Fill(canvas.pen, ColorOf("glint").WithAlpha(.35f));
        }
    });

    auto addRound = [this](const std::string& name, const std::string& tone, bool isPressed) {
        Add(name, {96, 96}, {}, 6, [this, tone, isPressed](Canvas& canvas, const Rect&) {
            cairo_t* pen = canvas.pen;
            // A pressed button sinks by 1.5 points while its shadow stays at 52, so less of the
            // shadow shows below it.
            double y = isPressed ? 49.5 : 48;
            Color top = ColorOf(tone + "Top"), bottom = ColorOf(tone + "Bottom"), lip = ColorOf(tone + "Lip");
            if (isPressed) {
                top = Mix(top, bottom, .5f);
                bottom = Mix(bottom, lip, .4f);
            }
            TraceCircle(pen, 48, 52, 51);
            FillRadial(pen, 48, 52, 51, {{0, ColorOf("shadow")}, {.88, ColorOf("shadow")}, {1, ColorOf("shadow").WithAlpha(0)}});
            FillDisc(pen, 48, y, 47, ColorOf("ink"));
            TraceCircle(pen, 48, y, 44.5);
            FillVertical(pen, y - 44, y + 44, {{0, ColorOf("goldLight")}, {.4, ColorOf("gold")}, {1, ColorOf("goldDark")}});
            FillDisc(pen, 48, y, 40.5, ColorOf(tone + "Line"));
            TraceCircle(pen, 48, y, 38.5);
            // The gradient's centre lies 13 points above the disc's, as if lit from above. The
            // face's upper edge is at 25.5 / 58 = .44, still between top and bottom colour; its
            // lower edge is at 51.5 / 58 = .89, on the way to the lip colour.
            FillRadial(pen, 48, y - 13, 58, {{0, top}, {.75, bottom}, {1, lip}});
        });
    };
    for (auto [name, tone] : {std::pair("Primary", "primary"), {"Secondary", "secondary"}, {"Skill", "skill"}}) {
        addRound(std::string("Round") + name, tone, false);
        addRound(std::string("Round") + name + "Pressed", tone, true);
    }
    addRound("RoundInactive", "inactive", false);

    for (bool isPressed : {false, true})
        Add(isPressed ? "ClosePressed" : "Close", {56, 56}, {}, 6, [this, isPressed](Canvas& canvas, const Rect& box) {
            // Find runs while drawing, when all pieces are registered. Its result is used
            // unchecked, so both names must stay the same as those made by addButton. The painter
            // takes its measures from this smaller box.
            Find(isPressed ? "ButtonDangerPressed" : "ButtonDanger")->paint(canvas, box);
            // The icon sinks with the face. In a box of 56 the face's middle moves from 24.5 to
            // 29, and the icon's from 25 to 29.5.
            icons.Draw(canvas, "Close", {15, isPressed ? 16.5f : 12, 26, 26}, palette);
        });

    Add("AddMore", {34, 36}, {}, 0, [this](Canvas& canvas, const Rect& box) {  // after the amount of a currency
        FillBox(canvas.pen, box, 11, ColorOf("goodLine"));
        FillBox(canvas.pen, Inset(box, 2), 9, ColorOf("goodLip"));
        // The lip's box is 32 points high and the face 28, which leaves 4 points of lip visible
        // below.
        FillBox(canvas.pen, {2, 2, 30, 28}, 9, ColorOf("goodTop"), ColorOf("goodBottom"));
        StrokeBox(canvas.pen, {3, 3, 28, 26}, 8, 1.2, LightOf(ColorOf("goodTop")).WithAlpha(.8f));
        icons.Draw(canvas, "Plus", {7, 6, 20, 20}, palette);
    });

    // The colours arrive ready mixed and are copied into the painter, because the arguments are
    // gone by the time it runs.
    auto addTab = [this](const std::string& name, Color top, Color bottom, Color edge) {
        Add(name, {44, 48}, {18, 18}, 0, [this, top, bottom, edge](Canvas& canvas, const Rect& box) {
            FillBox(canvas.pen, box, 12, ColorOf("ink"));
            FillBox(canvas.pen, Inset(box, 2.5f), 9.5, top, bottom);
            StrokeBox(canvas.pen, Inset(box, 3.5f), 8.5, 1.4, edge);
        });
    };
    Color gold = ColorOf("gold");
    addTab("Tab", Mix(ColorOf("row"), ColorOf("panelTop"), .5f), ColorOf("panelBottom"), ColorOf("panelEdge").WithAlpha(.4f));
    addTab("TabChosen", LightOf(gold), Mix(gold, ColorOf("primaryBottom"), .45f), ColorOf("goldLight"));
    addTab("TabInactive", ColorOf("inactiveLip"), ColorOf("inactiveLine"), ColorOf("inactiveTop").WithAlpha(.25f));
}
