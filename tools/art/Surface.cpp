/*
 * Shades the pen's current path and, unless the material is Plain, lays a texture over it that is
 * clipped to the same path. FillSurface controls the order: base shading without a contour, then
 * the texture, then the contour on top. Fur and cloth place their strokes through one shared grid,
 * while metal is a single gradient across the box of the path.
 */
#include "tools/art/Surface.hpp"

#include "tools/art/Chance.hpp"

// Draws polished metal: a sharp highlight along the form, a dark reflection beside it, and reflected light at the far edge.
static void DrawMetal(cairo_t* pen, const Rect& box, Color color) {
    // The bands run along the longer side. A box 10 wide and 20 high gets a gradient vector of
    // (10, .6), so its bands are nearly upright; a box 20 wide and 10 high gets (3, 10), so they
    // lie nearly flat.
    bool isUpright = box.height > box.width * 1.3f;
    Vector2 from(box.x, box.y),
        to = from + (isUpright ? Vector2(box.width, box.width * .06f) : Vector2(box.height * .3f, box.height));
    Color glint = Mix(color, {1, 1, 1, 1}, .85f), dark = ShadeOf(color);
    TraceBox(pen, box);
    FillLinear(pen, from, to,
               {{.18, glint.WithAlpha(0)},
                {.22, glint.WithAlpha(.7f)},
                {.34, glint.WithAlpha(.55f)},
                {.37, glint.WithAlpha(0)},
                {.54, dark.WithAlpha(0)},
                {.57, dark.WithAlpha(.45f)},
                {.8, dark.WithAlpha(.1f)},
                {1, glint.WithAlpha(.35f)}});
}

// Calls `draw` for one random point in each cell of a grid, which is fixed relative to the figure.
template <class F> static void Scatter(const Rect& box, Vector2 origin, Vector2 cell, F&& draw) {
    // Rounds down rather than towards zero; otherwise the cells on both sides of 0 would share an
    // index.
    auto indexOf = [](float at, float size) { return int(std::floor(at / size)); };
    // Starts one row early, because tufts and folds hang down from their point and may reach into
    // the box from above. The extra columns do the same for strokes that lean sideways.
    for (int row = indexOf(box.y + origin.y, cell.y) - 1; row <= indexOf(box.y + box.height + origin.y, cell.y); row++)
        for (int column = indexOf(box.x + origin.x, cell.x) - 1; column <= indexOf(box.x + box.width + origin.x, cell.x) + 1;
             column++) {
            // The seed depends only on the cell, so parts that overlap the same cell get the same
            // point and the same stroke.
            Chance chance(Chance::Hash(uint32_t(row * 7919 + column)));
            double x = (column + chance.Unit()) * cell.x - origin.x;
            double y = (row + chance.Unit()) * cell.y - origin.y;
            draw(x, y, chance);
        }
}

// Draws short tufts, which point down and back.
static void DrawFur(cairo_t* pen, const Rect& box, Color color, Vector2 origin) {
    Scatter(box, origin, {7, 8}, [&](double x, double y, Chance& chance) {
        double length = chance.Between(5, 8);
        TraceTube(pen, {{x, y, 1.1}, {x - length * .25, y + length * .5, .9}, {x - length * .7, y + length, .1}});
        Fill(pen, chance.Is(.6) ? ShadeOf(color).WithAlpha(.5f) : LightOf(color).WithAlpha(.4f));
    });
}

// Draws a few long, soft folds.
static void DrawCloth(cairo_t* pen, const Rect& box, Color color, Vector2 origin) {
    Scatter(box, origin, {12, 28}, [&](double x, double y, Chance& chance) {
        double length = chance.Between(14, 24);
        double lean = chance.Between(-4, 1);
        for (auto [shift, tint] : {std::pair(0., ShadeOf(color).WithAlpha(.3f)), {-2., LightOf(color).WithAlpha(.13f)}}) {
            TraceTube(pen,
                      {{x + shift, y, .1}, {x + shift + lean * .3, y + length * .6, 1.4}, {x + shift + lean, y + length, .2}});
            Fill(pen, tint);
        }
    });
}

void FillSurface(Canvas& canvas, Color color, Material material, Shading shading, Vector2 origin) {
    cairo_t* pen = canvas.pen;
    if (material == Material::Plain) return FillForm(canvas, color, shading);
    shading.light = material == Material::Metal ? .9 : .2;
    double left, top, right, bottom;
    cairo_path_extents(pen, &left, &top, &right, &bottom);
    Rect box{float(left), float(top), float(right - left), float(bottom - top)};
    // The contour's width is set aside, so that FillForm leaves it out and the texture can't cover
    // it.
    double line = std::exchange(shading.line, 0);
    cairo_path_t* path = cairo_copy_path(pen);
    FillForm(canvas, color, shading);

    cairo_save(pen);
    // Clipping uses up the path, and cairo_restore doesn't bring it back, so the copy is appended
    // once for the clip and again for the contour.
    cairo_append_path(pen, path);
    cairo_clip(pen);
    if (material == Material::Metal) DrawMetal(pen, box, color);
    else if (material == Material::Fur) DrawFur(pen, box, color, origin);
    else DrawCloth(pen, box, color, origin);
    cairo_restore(pen);

    cairo_append_path(pen, path);
    Stroke(pen, line, InkOf(color).WithAlpha(.8f));
    cairo_path_destroy(path);
}
