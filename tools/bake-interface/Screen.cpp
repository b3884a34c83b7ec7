/*
 * Draws baked sprites and text onto a cairo canvas. Sprite has Find look for the path in the pages
 * of its atlas, which Load reads from disk once and keeps, and DrawPart then copies one rectangle
 * of the page, or nine for a sprite with borders. Tinted uses the same path but keeps only the
 * shape. Text is drawn from letter outlines, placed by the width that Width measures.
 */
#include "tools/bake-interface/Screen.hpp"

#include <cstdio>
#include <cstdlib>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"

// Returns null if there is no such atlas, which Find takes as the end of the pages. The pointers
// stay valid as more atlases are loaded, since a std::map does not move its entries.
const Screen::Atlas* Screen::Load(const std::string& base) {
    auto found = atlases.find(base);
    if (found != atlases.end()) return &found->second;
    std::optional<std::string> text = ReadFile(baked + base + ".atlas");
    if (!text) return nullptr;
    Atlas atlas{{}, Canvas(baked + base + ".png")};
    FromJson(*text, atlas.data);
    return &atlases.emplace(base, std::move(atlas)).first->second;
}

// Searches "Kit", "Kit_1", "Kit_2" and so on up to the first page that does not exist, so the
// numbers must have no gap. Sets atlas to the page that holds the sprite, and ends the program if
// none does.
const SpriteData* Screen::Find(const std::string& path, const Atlas*& atlas) {
    size_t slash = path.rfind('/');
    std::string base = path.substr(0, slash), name = path.substr(slash + 1);
    for (int page = 0; (atlas = Load(page ? base + "_" + std::to_string(page) : base)); page++)
        for (const SpriteData& sprite : atlas->data.sprites)
            if (sprite.name == name) return &sprite;
    std::fprintf(stderr, "%s is not baked\n", path.c_str());
    std::exit(1);
}

static void DrawPart(cairo_t* pen, const Canvas& texture, const Rect& from, const Rect& to, double alpha) {
    // Slices can shrink to nothing when a box is small or a border is 0, and a scale of 0 or a
    // division by 0 would put the pen into an error state.
    if (from.width <= 0 || from.height <= 0 || to.width <= 0 || to.height <= 0) return;
    cairo_save(pen);
    // The clip keeps out the neighbours on the atlas page, since the paint below would cover the
    // canvas with the whole page.
    cairo_rectangle(pen, to.x, to.y, to.width, to.height);
    cairo_clip(pen);
    cairo_translate(pen, to.x, to.y);
    cairo_scale(pen, to.width / from.width, to.height / from.height);
    cairo_set_source_surface(pen, texture.surface, -from.x, -from.y);
    cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_GOOD);
    cairo_paint_with_alpha(pen, alpha);
    cairo_restore(pen);
}

void Screen::Sprite(const std::string& path, const Rect& box, double alpha) {
    const Atlas* atlas = nullptr;
    const SpriteData& sprite = *Find(path, atlas);
    const Rect& area = sprite.area;
    float scale = atlas->data.scale;
    if (path.starts_with("Atlas/") && sprite.border.empty()) return DrawPart(canvas.pen, atlas->texture, area, box, alpha);
    // For sprites outside "Atlas/", the pivot holds the width of the glow around the shape. The
    // box means the shape without its glow.
    Vector2 bleed = sprite.pivot;
    if (sprite.border.empty()) {  // not a nine-slice: its glow is scaled, too
        // With an area 120 wide and a glow of 10, the shape is 100 wide. In a box 50 wide the glow
        // becomes 10 * 50 / 100 = 5 on each side.
        float x = bleed.x * box.width / (area.width - 2 * bleed.x), y = bleed.y * box.height / (area.height - 2 * bleed.y);
        return DrawPart(canvas.pen, atlas->texture, area, Inset(box, -x, -y), alpha);
    }
    Rect whole = Inset(box, -bleed.x / scale, -bleed.y / scale);
    const std::vector<float>& border = sprite.border;
    // The border's order is left, top, right, bottom, in pixels of the atlas. Dividing by the
    // atlas's scale gives the size on screen: 24 at scale 2 makes a corner of 12, however large
    // the box is.
    float fromX[] = {area.x, area.x + border[0], area.x + area.width - border[2], area.x + area.width};
    float fromY[] = {area.y, area.y + border[1], area.y + area.height - border[3], area.y + area.height};
    float right = whole.x + whole.width, bottom = whole.y + whole.height;
    // The inner edges lie on whole pixels, because two antialiased clips that meet within a pixel
    // would leave a faint seam.
    float toX[] = {whole.x, std::round(whole.x + border[0] / scale), std::round(right - border[2] / scale), right};
    float toY[] = {whole.y, std::round(whole.y + border[1] / scale), std::round(bottom - border[3] / scale), bottom};
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
            DrawPart(canvas.pen, atlas->texture,
                     {fromX[column], fromY[row], fromX[column + 1] - fromX[column], fromY[row + 1] - fromY[row]},
                     {toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]}, alpha);
}

// The piece is drawn into a group that keeps only alpha, so its own colours are lost and its
// opacity becomes the mask for the colour.
void Screen::Tinted(const std::string& piece, const Rect& box, Color color) {
    cairo_push_group_with_content(canvas.pen, CAIRO_CONTENT_ALPHA);
    Piece(piece, box);
    cairo_pattern_t* mask = cairo_pop_group(canvas.pen);
    SetColor(canvas.pen, color);
    cairo_mask(canvas.pen, mask);
    cairo_pattern_destroy(mask);
}

void Screen::SetFont(const TypeStyle& style) {
    cairo_select_font_face(canvas.pen, style.font.c_str(), CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(canvas.pen, style.size);
}

double Screen::Width(const std::string& line, const std::string& type) {
    const TypeStyle& style = theme.StyleOf(type);
    SetFont(style);
    cairo_text_extents_t extents;
    cairo_text_extents(canvas.pen, line.c_str(), &extents);
    // The outline's stroke reaches half its width beyond the letters on either side.
    return extents.x_advance + style.outline;
}

void Screen::Text(const std::string& line, const std::string& type, const Rect& room, Align align, const std::string& color,
                  const std::string& outline) {
    cairo_t* pen = canvas.pen;
    const TypeStyle& style = theme.StyleOf(type);
    // Width also selects the font that the paths below use.
    double width = Width(line, type), capHeight = style.size * .72;
    // Centres the capitals, not the whole line height: at size 20 in a room 40 high, the baseline
    // is at 20 + 7.2, rounded to 27. Text wider than the room is not cut.
    double x = room.x + style.outline / 2, y = std::round(room.y + room.height / 2 + capHeight / 2);
    if (align == Align::Center) x += (room.width - width) / 2;
    if (align == Align::Right) x += room.width - width;
    Color letters = theme.ColorOf(color);
    auto trace = [&](double fall) {
        cairo_new_path(pen);
        cairo_move_to(pen, x, y + fall);
        cairo_text_path(pen, line.c_str());
    };
    if (style.outline > 0) {  // a second outline, a little further down, gives the letters weight
        trace(style.size * .06);
        Stroke(pen, style.outline, theme.ColorOf(outline));
        trace(0);
        Stroke(pen, style.outline, theme.ColorOf(outline));
        trace(0);
        // Filled last, since the strokes also cover the inner edge of the letters. The gradient
        // runs from the top of the capitals to the baseline, lighter above and darker below.
        FillVertical(pen, y - capHeight, y,
                     {{0, Mix(letters, {1, 1, 1, 1}, .8f)}, {.45, letters}, {1, Mix(letters, ShadeOf(letters), .22f)}});
    } else {
        trace(0);
        Fill(pen, letters);
    }
}
