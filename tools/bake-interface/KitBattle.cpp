// Battle controls, and the marks of the campaign's map.
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

// The painters look up their colours when a piece is drawn, while the colours passed to addNode
// are looked up here and kept as copies. The theme, the icons and the palette are held by
// reference and must live as long as the Kit.
void Kit::AddBattle() {
    Add("StickRing", {160, 160}, {}, 2, [this](Canvas& canvas, const Rect&) {
        cairo_t* pen = canvas.pen;
        Color ink = ColorOf("ink");
        TraceCircle(pen, 80, 80, 79);
        // The ground gets denser towards the rim, so the middle hides less of the battle. The path
        // stays for the outline, which reaches 79 + 1.2 = 80.2 from the centre and therefore needs
        // the bleed.
        FillRadial(pen, 80, 80, 79, {{0, ink.WithAlpha(.2f)}, {.8, ink.WithAlpha(.5f)}, {1, ink.WithAlpha(.65f)}}, true);
        Stroke(pen, 2.4, ColorOf("text").WithAlpha(.55f));
        // One mark, drawn at the right with its tip 71 points from the centre, is turned by
        // quarter turns. Save and restore keep the turns from adding up.
        for (int i = 0; i < 4; i++) {
            cairo_save(pen);
            cairo_translate(pen, 80, 80);
            cairo_rotate(pen, i * M_PI / 2);
            TraceRing(pen, ParseKnots("71,0! 61,-9! 63,0 61,9!"));
            Fill(pen, ColorOf("text").WithAlpha(.5f));
            cairo_restore(pen);
        }
    });
    // Points right; the game turns it to the stick's direction.
    Add("StickArrow", {24, 28}, {}, 2, [this](Canvas& canvas, const Rect&) {
        TraceRing(canvas.pen, ParseKnots("22,14! 4,0! 8,14 4,28!"));
        FillAndKeep(canvas.pen, ColorOf("textGold"));
        Stroke(canvas.pen, 2, ColorOf("primaryLip"));
    });
    Add("StickKnob", {84, 84}, {}, 2, [this](Canvas& canvas, const Rect&) {
        FillDisc(canvas.pen, 42, 42, 42, ColorOf("ink"));
        FillDisc(canvas.pen, 42, 42, 39, ColorOf("knobTop"), ColorOf("knobBottom"));
        // The inner disc swaps the two colours of the disc around it, so that it looks hollowed
        // out.
        FillDisc(canvas.pen, 42, 42, 26, ColorOf("knobBottom"), ColorOf("knobTop"));
    });
    Add("SkillRing", {96, 96}, {}, 4, [this](Canvas& canvas, const Rect&) {  // over the disc of a skill's icon
        cairo_t* pen = canvas.pen;
        // The ring is built in a group of its own, so that the hole is cut out of the ring alone
        // and not out of what the canvas already holds.
        cairo_push_group(pen);
        // From the outside the radii 48, 45.5, 41 and 38.5 leave 2.5 points of ink, 4.5 of gold
        // and 2.5 of ink around the hole.
        FillDisc(pen, 48, 48, 48, ColorOf("ink"));
        TraceCircle(pen, 48, 48, 45.5);
        FillVertical(pen, 2, 94, {{0, ColorOf("goldLight")}, {.4, ColorOf("gold")}, {1, ColorOf("goldDark")}});
        FillDisc(pen, 48, 48, 41, ColorOf("ink"));
        // Clearing makes the hole fully transparent, so that the icon below shows through; a
        // transparent colour in the normal mode would change nothing. Ending the group restores
        // the former operator, so the paint below works normally.
        cairo_set_operator(pen, CAIRO_OPERATOR_CLEAR);
        TraceCircle(pen, 48, 48, 38.5);
        cairo_fill(pen);
        cairo_pop_group_to_source(pen);
        cairo_paint(pen);
    });
    Add("SkillEmpty", {80, 80}, {}, 0, [this](Canvas& canvas, const Rect&) {
        FillDisc(canvas.pen, 40, 40, 40, ColorOf("skillLine"), ColorOf("skillBottom"));
        icons.Draw(canvas, "Plus", {28, 28, 24, 24}, palette);
    });
    Add("SkillReady", {88, 88}, {}, 0, [this](Canvas& canvas, const Rect&) {  // a ring of light when a cooldown ends
        Color gold = ColorOf("textGold");
        TraceCircle(canvas.pen, 44, 44, 44);
        // The light starts at .72 * 44, about 32 points from the centre, is strongest at about 37
        // and is gone at the rim. What lies further inside stays uncovered.
        FillRadial(
            canvas.pen, 44, 44, 44,
            {{0, gold.WithAlpha(0)}, {.72, gold.WithAlpha(0)}, {.84, gold}, {.9, gold.WithAlpha(.5f)}, {1, gold.WithAlpha(0)}});
    });
    // Covers the whole screen. It is white, so that the game can give it any colour.
    Add("Vignette", {64, 64}, {}, 0, [](Canvas& canvas, const Rect& box) {
        cairo_rectangle(canvas.pen, box.x, box.y, box.width, box.height);
        // The corners are about 45.3 points from the centre, so a radius of 46 brings them almost
        // to full white, with an alpha of about .95. The middle of an edge is at 32 / 46 = .7 of
        // the radius and gets only about .21. Up to .58 nothing is covered.
        FillRadial(canvas.pen, 32, 32, 46, {{0, {1, 1, 1, 0}}, {.58, {1, 1, 1, 0}}, {.8, {1, 1, 1, .4f}}, {1, {1, 1, 1, 1}}});
    });
    Add("Cooldown", {80, 80}, {}, 0, [this](Canvas& canvas, const Rect&) {  // the game shows the sector of the remaining time
        FillDisc(canvas.pen, 40, 40, 40, ColorOf("cooldown"));
    });
    Add("CooldownHand", {6, 40}, {}, 1, [this](Canvas& canvas, const Rect& box) {  // a clock hand at the end of the cooldown
        // The inset leaves a width of 4, so a radius of 2 rounds the ends completely.
        TraceBox(canvas.pen, Inset(box, 1, 0), 2);
        FillVertical(canvas.pen, 0, 40, {{0, ColorOf("goldLight")}, {1, ColorOf("textGold").WithAlpha(.3f)}});
    });
    Add("SwitchMark", {38, 38}, {}, 0, [this](Canvas& canvas, const Rect&) {  // on the portrait of the other hero
        FillDisc(canvas.pen, 19, 19, 19, ColorOf("ink"));
        FillDisc(canvas.pen, 19, 19, 16.5, ColorOf("secondaryTop"), ColorOf("secondaryBottom"));
        // The icon's box is centred on the disc: 7 + 24 / 2 = 19.
        icons.Draw(canvas, "Swap", {7, 7, 24, 24}, palette);
    });
    Add("Stack", {14, 14}, {}, 0, [this](Canvas& canvas, const Rect&) {  // one charge of a skill
        FillDisc(canvas.pen, 7, 7, 7, ColorOf("ink"));
        FillDisc(canvas.pen, 7, 7, 4.8, ColorOf("goldLight"), ColorOf("gold"));
    });
    // Has the same box and ink disc as Stack, so one can take the place of the other without a
    // shift.
    Add("StackEmpty", {14, 14}, {}, 0, [this](Canvas& canvas, const Rect&) {
        FillDisc(canvas.pen, 7, 7, 7, ColorOf("ink"));
        FillDisc(canvas.pen, 7, 7, 4.4, ColorOf("panelTop"));
    });
    // The first element is spelled out as a pair to give the list its type; the braces after it
    // follow that type.
    for (auto [name, tone] : {std::pair("BuffGood", "on"), {"BuffBad", "alert"}})  // behind the icon of an effect
        Add(name, {36, 36}, {}, 0, [this, tone = std::string(tone)](Canvas& canvas, const Rect& box) {
            Color face = ColorOf(tone);
            // Each box lies 2 points further in and has a radius smaller by 2, so the corners stay
            // concentric.
            FillBox(canvas.pen, box, 10, ColorOf("ink"));
            FillBox(canvas.pen, Inset(box, 2), 8, LightOf(face), face);
            FillBox(canvas.pen, Inset(box, 4), 6, ShadeOf(face), Mix(ShadeOf(face), ColorOf("ink"), .5f));
        });

    // All nodes share these layers, and the widths of the rings do not grow with the size. At size
    // 64 the radii are 32 for the ink, 29.5 for the rim, 25.5 for the inner ink and 24 for the
    // face.
    auto addNode = [this](const std::string& name, float size, Color rim, Color top, Color bottom, const std::string& icon) {
        Add(name, {size, size}, {}, 4, [=, this](Canvas& canvas, const Rect&) {
            cairo_t* pen = canvas.pen;
            double half = size / 2;
            // The shadow sits 3 points lower and ends at size + 3.5, just inside the bleed of 4. A
            // lower or larger one would be cut off.
            TraceOval(pen, half, half + 3, half + 2, half + .5);
            Fill(pen, ColorOf("shadow"));
            FillDisc(pen, half, half, half, ColorOf("ink"));
            FillDisc(pen, half, half, half - 2.5, LightOf(rim), rim);
            FillDisc(pen, half, half, half - 6.5, ColorOf("ink"));
            FillDisc(pen, half, half, half - 8, top, bottom);
            // At size 64 the icon's side is 37.12 and its offset 13.44, which centres it. Without
            // a name the face stays empty.
            float side = size * .58f;
            if (!icon.empty()) icons.Draw(canvas, icon, {(size - side) / 2, (size - side) / 2, side, side}, palette);
        });
    };
    Color gold = ColorOf("gold"), edge = ColorOf("panelEdge");
    addNode("NodeOpen", 64, gold, ColorOf("primaryTop"), ColorOf("primaryBottom"), "");
    addNode("NodeDone", 64, gold, ColorOf("secondaryTop"), ColorOf("secondaryBottom"), "");
    addNode("NodeLocked", 64, ColorOf("inactiveBottom"), ColorOf("inactiveLip"), ColorOf("inactiveLine"), "Lock");
    addNode("NodeRiders", 72, edge, ColorOf("offerBottom"), ColorOf("offerLip"), "Paw");
    addNode("NodeFarm", 80, gold, ColorOf("goodTop"), ColorOf("goodBottom"), "Sprout");
    addNode("NodeMiniBoss", 80, edge, ColorOf("offerBottom"), ColorOf("offerLip"), "CrossedSwords");
    addNode("NodeBoss", 96, ColorOf("ultimate"), ColorOf("dangerLip"), ColorOf("dangerLine"), "BossSkull");
    Add("NodeRing", {88, 88}, {}, 4, [this](Canvas& canvas, const Rect&) {  // around the next stage
        TraceCircle(canvas.pen, 44, 44, 41);
        // The wide ink stroke keeps its path for the narrower light one, which leaves 1.8 points
        // of ink on both sides. The ink reaches 41 + 4 = 45 from the centre, 1 point beyond the
        // box and into the bleed.
        StrokeAndKeep(canvas.pen, 8, ColorOf("ink"));
        Stroke(canvas.pen, 4.4, ColorOf("text"));
        for (int i = 0; i < 4; i++) {
            // The centres of the diamonds lie on the ring's middle line, the first at (85, 44) and
            // the others a quarter turn apart.
            double x = 44 + 41 * std::cos(i * M_PI / 2), y = 44 + 41 * std::sin(i * M_PI / 2);
            FillDiamond(canvas.pen, x, y, 7, ColorOf("ink"));
            FillDiamond(canvas.pen, x, y, 4.4, ColorOf("gold"));
        }
    });
    Add("NodeStep", {16, 16}, {}, 0, [this](Canvas& canvas, const Rect&) {  // a dot on the path between two stages
        FillDisc(canvas.pen, 8, 8, 8, ColorOf("ink").WithAlpha(.8f));
        FillDisc(canvas.pen, 8, 8, 5.4, ColorOf("goldLight"), ColorOf("gold"));
    });
}
