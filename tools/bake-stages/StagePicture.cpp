/*
 * Paints arranged layers with cairo, in metres. DrawLayer takes the sprites in list order, so
 * later ones cover earlier ones, and puts each piece's foot at the sprite's position. DrawCard
 * prepares a small canvas, lets DrawLayer fill it from the back plane forward, and darkens the
 * lower part last.
 */
#include "tools/bake-stages/StagePicture.hpp"

void DrawLayer(cairo_t* pen, const StageLayer& layer, const Pieces& pieces, float cameraX) {
    for (const StageSprite& sprite : layer.sprites) {
        const Piece& piece = pieces.at(sprite.piece);
        cairo_save(pen);
        // The sky follows the camera fully and gets no shift. For 10 metres of camera, Far shifts
        // by 1 metre, Road by 10, and Front, at -.3, by 13.
        cairo_translate(pen, sprite.position.x - (1 - TraitsOf(layer.plane).follow) * cameraX, -sprite.position.y);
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

Canvas DrawCard(const Stage& stage, const std::vector<StageLayer>& layers, const Pieces& pieces) {
    constexpr float wide = 6.4f, high = 8.8f, ground = 3.1f, detail = 70;  // in metres; detail: pixels per metre
    Canvas card(int(wide * detail), int(high * detail));
    cairo_t* pen = card.pen;
    cairo_scale(pen, detail, detail);
    cairo_translate(pen, wide / 2, high - ground);
    for (const StageLayer& layer : layers)
        if (layer.plane != Plane::Front) DrawLayer(pen, layer, pieces, stage.card);
    Color dark = Hex("1a1040");
    cairo_rectangle(pen, -wide, -.4, 2 * wide, ground + 1);
    // The gradient starts .4 metres above the road, fully transparent, so that no edge shows.
    FillVertical(pen, -.4, ground, {{0, dark.WithAlpha(0)}, {.45, dark.WithAlpha(.7f)}, {1, dark.WithAlpha(.92f)}});
    return card;
}
