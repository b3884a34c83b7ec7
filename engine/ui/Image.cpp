/*
 * Turns sprites into rectangles or triangles for the renderer. Image::Draw chooses the way by
 * scaling and fill: a whole sprite goes straight to DrawSprite, while tiled, cropped and partly
 * filled ones are collected in a Mesh and drawn in one call. Layout boxes exclude a sprite's
 * shadow, so Outer widens them before most drawing. For partial fills, the window or amount of the
 * previous tick is passed along too, so that each corner also carries how far it has moved since.
 */
#include "engine/ui/Image.hpp"

REGISTER(Image);
REGISTER(Backdrop);

namespace {
// Collects triangles, to draw them in one call.
struct Mesh {
    static Rect Cut(Rect box, Rect window) {  // the common part; without one, an empty area at the nearest edge of the box
        float left = Clamp(window.x, box.x, box.x + box.width), bottom = Clamp(window.y, box.y, box.y + box.height);
        return {left, bottom, Clamp(window.x + window.width, box.x, box.x + box.width) - left,
                Clamp(window.y + window.height, box.y, box.y + box.height) - bottom};
    }

    std::vector<Vertex> corners;
    // Indices into `corners`. They have 16 bits, so one mesh can address 65536 corners, which is
    // 16384 rectangles.
    std::vector<uint16_t> triangles;

    // Adds a part of the texture as a rectangle, clipped to the window. windowBefore is the window one tick ago.
    void Add(Rect box, Rect area, Rect window, Rect windowBefore) {
        Rect now = Cut(box, window), before = Cut(box, windowBefore);
        // Drops parts outside the window and the empty slices of sprites without borders. It also
        // keeps a box of zero width or height from reaching the divisions below.
        if (now.width <= 0 || now.height <= 0) return;
        // Texture coordinates are measured against the uncut box, so the window crops the picture
        // instead of squeezing it. They run downwards while y runs upwards: if the window cuts off
        // the top quarter of the box, the upper corners get area.y plus a quarter of area.height.
        auto corner = [&](float right, float up) {
            Vector2 at{now.x + right * now.width, now.y + up * now.height};
            corners.push_back({at,
                               {area.x + (at.x - box.x) / box.width * area.width,
                                area.y + (box.y + box.height - at.y) / box.height * area.height},
                               {},
                               at - Vector2(before.x + right * before.width, before.y + up * before.height)});
        };
        size_t first = corners.size();
        corner(0, 1);
        corner(1, 1);
        corner(1, 0);
        corner(0, 0);
        for (int i : {0, 1, 2, 0, 2, 3}) triangles.push_back(uint16_t(first + size_t(i)));
    }
    // Adds the sector that a clock hand has swept from the top; `amountBefore` is the amount one tick ago. A negative amount is
    // counter-clockwise.
    void AddSector(Rect box, Rect area, float amount, float amountBefore) {
        // The direction is stretched until its longer component is 0.5, then moved to the middle
        // of a unit box. After an eighth of a turn both components are 0.707, so reach is 0.707
        // and the point is (1, 1), the upper right corner.
        auto edge = [](float turn) {  // the point where the hand crosses the edge of the box
            float x = std::sin(turn), y = std::cos(turn), reach = 0.5f / std::max(std::abs(x), std::abs(y));
            return Vector2(0.5f + x * reach, 0.5f + y * reach);
        };
        auto corner = [&](float turn, float turnBefore) {
            Vector2 at = edge(turn), moved = at - edge(turnBefore);
            corners.push_back({{box.x + at.x * box.width, box.y + at.y * box.height},
                               {area.x + at.x * area.width, area.y + (1 - at.y) * area.height},
                               {},
                               {moved.x * box.width, moved.y * box.height}});
        };
        // An eighth of a turn in radians. Steps of this size meet every corner of the box, so the
        // fan follows its straight edges. An amount of 0.3 is 2.4 steps: it gives points at 0, 1,
        // 2 and 2.4 and thus three triangles around the centre.
        constexpr float eighth = 0.785398163f;
        corners.push_back({box.Center(), area.Center(), {}});
        float end = amount * 8 * eighth, endBefore = amountBefore * 8 * eighth, step = end < 0 ? -eighth : eighth;
        corner(0, 0);
        // A point that the hand had already passed one tick ago has not moved; a newly reached one
        // starts from where the hand was then.
        for (float turn = step; std::abs(turn) < std::abs(end); turn += step)
            corner(turn, std::abs(turn) < std::abs(endBefore) ? turn : endBefore);
        corner(end, endBefore);
        // Corner 0 must be the centre, so the mesh has to be empty when the sector is added.
        for (size_t i = 2; i < corners.size(); i++)
            for (size_t point : {size_t(0), i - 1, i}) triangles.push_back(uint16_t(point));
    }
    void Draw(const Texture* texture, const Transform& place, const Pen& pen) const {
        if (!triangles.empty()) Renderer::DrawTriangles(texture, corners, triangles, place, pen.look, pen.order);
    }
};

// The width of the shadow around a sprite's box. Sprites of the interface kit have such a shadow, and their origin is the box's
// upper left corner; other sprites have their origin in the middle.
float BleedOf(const Sprite& sprite) { return sprite.pivot.x * 2 < sprite.size.x ? sprite.pivot.x : 0; }
// A sprite of 120 by 80 with pivot.x 10 has a shadow of 10 on each side and a box of 100 by 60.
// With pivot.x 60, the middle, nothing is taken off.
Vector2 BoxOf(const Sprite& sprite) { return sprite.size - Vector2(2, 2) * BleedOf(sprite); }
Rect Outer(const Sprite& sprite, Rect box) {
    Vector2 inner = BoxOf(sprite);
    // Slicing keeps the borders at their own size, so the shadow keeps its width too. Otherwise it
    // grows with the picture: a shadow of 10 around a box of 100 becomes 20 when that box is drawn
    // 200 wide.
    bool isSliced = sprite.border[0] > 0 || sprite.border[1] > 0;
    float x = BleedOf(sprite) * (isSliced ? 1 : box.width / inner.x), y = BleedOf(sprite) * (isSliced ? 1 : box.height / inner.y);
    return {box.x - x, box.y - y, box.width + 2 * x, box.height + 2 * y};
}
void AddSliced(Mesh& mesh, const Sprite& sprite, Rect box, Rect window, Rect windowBefore) {
    auto [left, top, right, bottom] = sprite.border;
    float pixels = sprite.area.width / sprite.size.x;
    // Borders shrink together when the box is too small for both, and never grow: 40 of borders in
    // a box 30 wide are scaled by 0.75. The 0.01 avoids dividing by zero without borders.
    float narrow = std::min(1.f, box.width / std::max(left + right, 0.01f)),
          low = std::min(1.f, box.height / std::max(top + bottom, 0.01f));
    const float x[] = {box.x, box.x + left * narrow, box.x + box.width - right * narrow, box.x + box.width};
    // Listed from the top down to match the rows of `v`, so the lower edge of a row is y[row + 1].
    const float y[] = {box.y + box.height, box.y + box.height - top * low, box.y + bottom * low, box.y};
    const Rect& area = sprite.area;
    const float u[] = {area.x, area.x + left * pixels, area.x + area.width - right * pixels, area.x + area.width};
    const float v[] = {area.y, area.y + top * pixels, area.y + area.height - bottom * pixels, area.y + area.height};
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
            mesh.Add({x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]},
                     {u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]}, window, windowBefore);
}
}  // namespace

void DrawSprite(const Sprite& sprite, const Transform& place, Rect box, const Pen& pen) {
    Rect outer = Outer(sprite, box);
    Transform corner = place;
    // DrawSliced gets only a size, so the lower left corner of the outer box has to become the
    // origin.
    corner.origin = place * Vector2(outer.x, outer.y);
    Renderer::DrawSliced(sprite, corner, {outer.width, outer.height}, pen.look, pen.order);
}

void SpritePart::Draw(const Sprite& sprite, const Transform& place, Rect box, Rect window, const Pen& pen) {
    Mesh mesh;
    AddSliced(mesh, sprite, Outer(sprite, box), window, windows.Before(window));
    mesh.Draw(sprite.texture, place, pen);
}

// ---- image

void Image::SetSprite(SpriteRef value) {
    if (sprite == value) return;
    sprite = value;
    // A new sprite may have other proportions, so a widget that has been measured must be told.
    if (widget && widget->IsMeasured()) widget->Changed();
}

static bool Stretches(const Sprite& sprite) {
    return sprite.border[0] + sprite.border[1] + sprite.border[2] + sprite.border[3] > 0;
}

// Keeps the proportions: one given side determines the other, and a small room reduces both.
Vector2 Image::Measure(Vector2 room, Vector2 given) {
    if (!sprite || Stretches(*sprite) || scaling != ImageScale::Fit) return {Widget::all, Widget::all};
    Vector2 box = BoxOf(*sprite);
    // NaN marks a side that was not given. A box of 200 by 100 with a given width of 50 becomes 50
    // by 25, whatever the room. With neither side given, a room of 100 by 100 halves it, but a
    // larger room does not enlarge it.
    if (!std::isnan(given.x)) return {given.x, given.x * box.y / box.x};
    if (!std::isnan(given.y)) return {given.y * box.x / box.y, given.y};
    return box * std::min({1.f, room.x / box.x, room.y / box.y});
}

void Image::Draw(const Pen& from) {
    if (!sprite || amount <= 0) return;
    Pen pen = from;
    pen.look.color = pen.look.color * color;
    pen.look.grey = std::max(pen.look.grey, grey);
    const Transform& place = Object().World();
    Rect box = widget->Area();
    if (scaling == ImageScale::Tile) {
        Mesh mesh;
        Vector2 tile = BoxOf(*sprite);
        // Tiles start at the upper left, and the last row and column are cut at the box: across
        // 250, tiles of 100 end with a strip of 50. A tile must have a positive size, or these
        // loops would not end.
        for (float y = box.y + box.height; y > box.y; y -= tile.y)
            for (float x = box.x; x < box.x + box.width; x += tile.x)
                mesh.Add({x, y - tile.y, tile.x, tile.y}, sprite->area, box, box);
        return mesh.Draw(sprite->texture, place, pen);
    }
    if (!Stretches(*sprite) && scaling != ImageScale::Stretch) {
        Vector2 natural = BoxOf(*sprite);
        // For a picture of 100 by 50 in a box of 200 by 200 the factors are 2 and 4. Fit takes 2
        // and draws 200 by 100; Cover takes 4 and crops 400 by 200 to the box. After Fit, `box` is
        // the reduced picture, so a fill below covers just that.
        float x = box.width / natural.x, y = box.height / natural.y,
              scale = scaling == ImageScale::Fit ? std::min(x, y) : std::max(x, y);
        Vector2 middle = box.Center(), size = natural * scale;
        Rect window = box;
        box = {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
        if (scaling == ImageScale::Cover) {
            Mesh mesh;
            mesh.Add(box, sprite->area, window, window);
            return mesh.Draw(sprite->texture, place, pen);
        }
    }
    if (fill == ImageFill::None || amount >= 1) return DrawSprite(*sprite, place, box, pen);
    // Relies on the order of ImageFill: the sector fills must come after the straight ones.
    if (fill >= ImageFill::Clockwise) {
        Mesh mesh;
        float side = fill == ImageFill::Clockwise ? 1 : -1;
        mesh.AddSector(Outer(*sprite, box), sprite->area, side * amount, side * swept.Before(amount));
        return mesh.Draw(sprite->texture, place, pen);
    }
    // The window starts with the shadow included, while the hidden share is taken from the box
    // alone. It therefore reaches the whole outer area as the amount nears 1, without a jump to
    // the full drawing above.
    Rect window = Outer(*sprite, box);
    bool isUpright = fill == ImageFill::Up || fill == ImageFill::Down;
    Vector2 hidden = isUpright ? Vector2(0, box.height * (1 - amount)) : Vector2(box.width * (1 - amount), 0);
    window.width -= hidden.x;
    window.height -= hidden.y;
    // Shrinking alone hides the right or upper part. These two fills keep that part instead, so
    // the window moves over to it.
    if (fill == ImageFill::Left) window.x += hidden.x;
    if (fill == ImageFill::Down) window.y += hidden.y;
    filled.Draw(*sprite, place, box, window, pen);
}

void Backdrop::Draw(const Pen& from) {
    Pen pen = from;
    pen.look.color = pen.look.color * color;
    Mesh mesh;
    Rect area = widget->Area();
    // Passing the same window twice means that no movement is reported; without a texture, the
    // texture area does not matter.
    mesh.Add(area, {}, area, area);
    mesh.Draw(nullptr, Object().World(), pen);
}
