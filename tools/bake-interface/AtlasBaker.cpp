/*
 * Draws each sprite of a list on its own canvas, packs the canvases into one atlas and writes it.
 * A first layer whose name begins with '@' is a piece of the kit: it sets the size of the canvas
 * and lies below the other layers, which are portraits or icons. FilesOf looks the names up
 * without drawing, and ends the program if one is missing.
 */
#include "tools/bake-interface/AtlasBaker.hpp"

#include <cstdio>
#include <cstdlib>

// The weights add up to 256, so the shift by 8 divides by their sum and white stays 255. Alpha is
// kept; a weighted mean is not above the largest channel, so premultiplied colours stay valid.
static void MakeGrey(Canvas& canvas) {
    uint8_t* pixels = canvas.Pixels();
    for (int y = 0; y < canvas.height; y++)
        for (int x = 0; x < canvas.width; x++) {
            uint8_t* pixel = pixels + size_t(y) * canvas.Stride() + size_t(x) * 4;
            uint8_t grey = uint8_t((pixel[0] * 29 + pixel[1] * 150 + pixel[2] * 77) >> 8);
            pixel[0] = pixel[1] = pixel[2] = grey;
        }
    canvas.Touch();
}

// Only the first layer can supply the piece, so a sprite needs at least one layer. Null leads to a
// plain square canvas.
static const Piece* PieceOf(const Kit& kit, const SpriteList::Line& sprite) {
    const std::string& picture = sprite.layers[0].picture;
    return picture[0] == '@' ? kit.Find(picture.substr(1)) : nullptr;
}

// Returns the drawing files that the list uses. A missing picture ends the program.
std::set<std::string> AtlasBaker::FilesOf(const SpriteList& list) const {
    std::set<std::string> files;
    for (const SpriteList::Line& sprite : list.lines)
        for (const SpriteList::Layer& layer : sprite.layers) {
            if (portraits.Has(layer.picture)) {
                portraits.CollectFiles(layer.picture, files);
                continue;
            }
            bool isPiece = layer.picture[0] == '@';
            if (isPiece ? !kit.Find(layer.picture.substr(1)) : !icons.Has(layer.picture)) {
                std::fprintf(stderr, "%s: there is no picture '%s'\n", sprite.source.c_str(), layer.picture.c_str());
                std::exit(1);
            }
            if (!isPiece) icons.CollectFiles(layer.picture, files);
        }
    return files;
}

Canvas AtlasBaker::Draw(const SpriteList::Line& sprite) const {
    Palette palette(theme, palettes.at("base"));
    // Palettes are added in the sprite's order; a name without a palette is skipped.
    for (const std::string& name : sprite.palettes)
        if (auto found = palettes.find(name); found != palettes.end()) palette.Add(found->second);
    const Piece* piece = PieceOf(kit, sprite);
    Canvas canvas = piece ? kit.Draw(*piece) : Canvas(sprite.size, sprite.size);
    for (const SpriteList::Layer& layer : sprite.layers) {
        if (layer.picture[0] == '@') continue;
        // A layer's size is a fraction of the canvas width, while its position counts in grid
        // units and marks its middle.
        float side = float(canvas.width * layer.place.size), middleX = float(canvas.width * layer.place.x / IconBook::grid),
              middleY = float(canvas.height * layer.place.y / IconBook::grid);
        Rect box{middleX - side / 2, middleY - side / 2, side, side};
        if (portraits.Has(layer.picture)) portraits.Draw(canvas, layer.picture, box);
        else icons.Draw(canvas, layer.picture, box, palette);
    }
    if (sprite.isGrey) MakeGrey(canvas);
    if (sprite.isRound) {
        // Keeps only what lies under the circle, so this has to follow the layers. On 100 pixels
        // the radius is 49, which leaves a margin of one pixel.
        cairo_set_operator(canvas.pen, CAIRO_OPERATOR_DEST_IN);
        TraceCircle(canvas.pen, canvas.width / 2., canvas.height / 2., canvas.width * .49);
        Fill(canvas.pen, {1, 1, 1, 1});
    }
    return canvas;
}

// The origin of a nine-slice is the corner of its box; shadow and glow are outside the box.
void AddPiece(AtlasPacker& packer, const std::string& name, const Piece& piece, const Canvas& canvas) {
    std::vector<float> border;
    // A side without a border stays 0. Otherwise the bleed is added, because the canvas begins
    // that far outside the box.
    auto edge = [&](float inner) { return inner > 0 ? (inner + piece.bleed) * Kit::scale : 0; };
    if (piece.border != Vector2())
        border = {edge(piece.border.x), edge(piece.border.y), edge(piece.border.x), edge(piece.border.y)};
    packer.Add(name, canvas, Vector2(piece.bleed, piece.bleed) * Kit::scale, border);
}

void AtlasBaker::Bake(const SpriteList& list, const std::string& base) const {
    AtlasPacker packer(Kit::scale);
    for (const SpriteList::Line& sprite : list.lines) {
        Canvas canvas = Draw(sprite);
        const Piece* piece = PieceOf(kit, sprite);
        if (piece) AddPiece(packer, sprite.name, *piece, canvas);
        else packer.Add(sprite.name, canvas, Vector2(float(canvas.width), float(canvas.height)) * .5f);
    }
    packer.Write(base);
}
