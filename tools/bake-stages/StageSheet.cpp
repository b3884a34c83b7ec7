#include "tools/bake-stages/StageSheet.hpp"

#include <fmt/core.h>

static constexpr float viewHeight = 8;

// As tall and as bright as the heroes, so that one sees whether they stand out.
static void DrawStandIn(cairo_t* pen, double x, double height, Color coat, Color hair) {
    cairo_save(pen);
    cairo_translate(pen, x, 0);
    cairo_scale(pen, height / 190, height / 190);
    auto part = [&](const std::vector<Knot>& knots, Color color) {
        TraceTube(pen, knots);
        StrokeAndKeep(pen, 9, Hex("1c1228"));
        Fill(pen, color);
    };
    TraceOval(pen, 0, 2, 46, 7), Fill(pen, Hex("14082055"));
    for (double side : {-1., 1.})
        part({{side * 8, -60, 11}, {side * 16, -8, 10}, {side * 16 + 8, -6, 9}}, Mix(coat, Hex("20183c"), .35f));
    part({{0, -96, 17}, {0, -62, 19}}, coat);
    part({{14, -100, 8}, {34, -76, 8}}, Mix(coat, Hex("ffffff"), .2f));
    part({{2, -134, 27}, {3, -128, 27}}, Hex("f6c9a4"));
    part({{24, -146, 5}, {4, -158, 24}, {-22, -148, 19}, {-40, -166, 3}}, hair);
    part({{-12, -104, 9}, {14, -104, 9}}, Hex("d8323c"));
    cairo_restore(pen);
}

void DrawStage(const Stage&, const Pieces& pieces, const std::vector<StageLayer>& layers, Vector2 camera, Canvas& out,
               const Rect& box) {
    cairo_t* pen = out.pen;
    cairo_save(pen);
    TraceBox(pen, box), cairo_clip(pen);
    double scale = box.height / viewHeight;
    cairo_translate(pen, box.x + box.width / 2, box.y + box.height / 2 + camera.y * scale);
    cairo_scale(pen, scale, scale);
    for (const StageLayer& layer : layers) {
        if (layer.plane == Plane::Front) {
            cairo_save(pen);
            cairo_scale(pen, .01, .01);
            DrawStandIn(pen, -140, 190, Hex("3a5bb0"), Hex("eef0ff"));
            DrawStandIn(pen, 170, 120, Hex("7a9a3c"), Hex("8fae48"));
            DrawStandIn(pen, 420, 250, Hex("8a6a4a"), Hex("5a4638"));
            cairo_restore(pen);
        }
        for (const StageSprite& sprite : layer.sprites) {
            const Piece& piece = pieces.at(sprite.piece);
            cairo_save(pen);
            cairo_translate(pen, sprite.position.x - (1 - TraitsOf(layer.plane).follow) * camera.x, -sprite.position.y);
            cairo_rotate(pen, -sprite.turn * M_PI / 180);
            double size = sprite.size / piece.pixelsPerMetre;
            cairo_scale(pen, sprite.flip ? -size : size, size);
            cairo_set_source_surface(pen, piece.picture.surface, -piece.foot.x, -piece.foot.y);
            cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_BILINEAR);
            if (piece.isLight) cairo_set_operator(pen, CAIRO_OPERATOR_ADD);
            cairo_paint_with_alpha(pen, sprite.color.a);
            cairo_restore(pen);
        }
    }
    cairo_restore(pen);
}

void DrawKitSheet(const StageLook& look, const std::string& file) {
    constexpr int width = 2400;
    double x = 10, y = 10, row = 0;
    Canvas all(width, 6000);
    Fill((cairo_rectangle(all.pen, 0, 0, width, 6000), all.pen), look.low);
    auto place = [&](Piece piece, const std::string& name) {
        double scale = 56 / piece.pixelsPerMetre, wide = piece.picture.width * scale, high = piece.picture.height * scale;
        if (x + wide > width) x = 10, y += row + 22, row = 0;
        row = std::max(row, high);
        DrawPicture(all.pen, piece.picture, {float(x), float(y), float(wide), float(high)});
        DrawLabel(all.pen, x + 8, y + high + 12, 13, name, Hex("101828"));
        x += wide + 6;
    };
    for (std::string_view name : Thing::Names())
        for (int variant = 0; variant < Thing::Find(name)->variants; variant++) {
            const Thing& thing = *Thing::Find(name);
            place(PaintPiece(thing, variant, look, Plane::Road, thing.height * .6f), fmt::format("{} {}", name, variant));
        }
    for (std::string_view name : Strip::Names()) place(PaintPiece(*Strip::Find(name), look, Plane::Road), std::string(name));
    Canvas sheet(width, int(y + row + 40));
    cairo_set_source_surface(sheet.pen, all.surface, 0, 0);
    cairo_paint(sheet.pen);
    sheet.Save(file);
}
