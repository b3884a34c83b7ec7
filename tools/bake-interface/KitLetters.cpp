// Large letters as images: the digits of the combo counter, and its ranks.
#include "tools/bake-interface/Kit.hpp"
#include "tools/bake-interface/Strokes.hpp"

// Centres a text in the box and paints its path three times: a wide stroke in ink, a thinner one
// in the line colour, then the fill. Each layer covers the inner part of the one before, so the
// order matters. At size 66 the strokes are 16.5 and 5.9 wide, and half of that lies outside the
// letter.
static void DrawLetter(cairo_t* pen, const std::string& letter, const Rect& box, double size, const std::vector<Stop>& stops,
                       Color line, Color ink) {
    cairo_select_font_face(pen, "Lato Black", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(pen, size);
    cairo_text_extents_t extents;
    cairo_text_extents(pen, letter.c_str(), &extents);
    // The height of the capitals is taken as .72 of the font size, 47.5 at size 66, and not
    // measured. So letters of one size share a baseline and a gradient.
    double capHeight = size * .72;
    cairo_save(pen);
    cairo_translate(pen, box.x + box.width / 2, box.y + box.height / 2);
    cairo_matrix_t slant;
    // Moves x by -.16 y. The origin is already in the middle of the box, so the top leans right as
    // far as the bottom leans left, 3.8 points at size 66.
    cairo_matrix_init(&slant, 1, 0, -.16, 1, 0, 0);
    cairo_transform(pen, &slant);
    cairo_new_path(pen);
    // Taking off the bearing centres the visible letter: with a bearing of 2 and a width of 30 it
    // starts at -17 and covers -15 to 15.
    cairo_move_to(pen, -extents.x_bearing - extents.width / 2, capHeight / 2);
    cairo_text_path(pen, letter.c_str());
    StrokeAndKeep(pen, size * .25, ink);
    StrokeAndKeep(pen, size * .09, line);
    FillVertical(pen, -capHeight / 2, capHeight / 2, stops);
    cairo_restore(pen);
}

void Kit::AddLetters() {
    Color white = ColorOf("text"), combo = ColorOf("combo"), ink = ColorOf("ink");
    for (char digit = '0'; digit <= '9'; digit++)
        Add(std::string("Digit") + digit, {44, 60}, {}, 6, [=](Canvas& canvas, const Rect& box) {
            // Letter and ink need about 47.5 + 16.5 = 64 points of height in a box of 60, so the
            // bleed has to take up the rest.
            DrawLetter(canvas.pen, std::string(1, digit), box, 66, {{0, white}, {.4, LightOf(combo)}, {1, combo}}, ShadeOf(combo),
                       ink);
        });
    // Each rank has a letter in its own colour and a red one, which covers more of the first as the next rank gets closer.
    for (auto [letter, tone] : {std::pair("C", "rare"), {"B", "epic"}, {"A", "legendary"}, {"S", "ultimate"}}) {
        Color color = ColorOf(tone), alert = ColorOf("alert");
        Add(std::string("Rating") + letter, {80, 76}, {}, 5, [=](Canvas& canvas, const Rect& box) {
            DrawLetter(canvas.pen, letter, box, 82, {{0, white}, {.4, LightOf(color)}, {1, color}}, ShadeOf(color), ink);
        });
        Add(std::string("Rating") + letter + "Red", {80, 76}, {}, 5, [=, this](Canvas& canvas, const Rect& box) {
            // Size, box and letter are the same as in the piece above, so that the red letter fits
            // exactly over the coloured one.
            DrawLetter(canvas.pen, letter, box, 82, {{0, ColorOf("goldLight")}, {.35, ColorOf("healthLow")}, {1, alert}},
                       ColorOf("alertLine"), ink);
        });
    }
}
