/*
 * Collects the drawings of a tick as triangles in screen coordinates and arranges them into few
 * draw calls. Begin empties the shared lists; the Draw functions then compute the present and
 * previous position of each vertex, and Add clips the triangles and stores them as a shape. Finish
 * moves texture coordinates to the pages, sorts the shapes, groups them into calls and hands them
 * to the graphics card. Paint draws this stored result for a given moment between two ticks,
 * without changing it.
 */
#include "engine/drawing/Renderer.hpp"

#include <bit>

#include "engine/core/World.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DebugView.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/drawing/TexturePages.hpp"

namespace {
using Corner = GraphicsCard::Corner;
using Indices = std::span<const uint16_t>;

struct Textured {  // vertices with texture coordinates in pixels, until the texture's place on the pages is known
    const Texture* texture;
    size_t begin, end;
};
struct Box {  // an area of the screen
    // Starts inside out, so that the first point sets both corners.
    Vector2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    void Add(Vector2 point) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    bool Overlaps(const Box& other) const {
        // Boxes that merely touch do not overlap, so neighbouring tiles can share a draw call.
        return low.x < other.high.x && other.low.x < high.x && low.y < other.high.y && other.low.y < high.y;
    }
};
struct Shape {     // the triangles of one drawing
    uint64_t key;  // by which the drawings are sorted
    size_t begin, end;
    bool burns;
    Box box = {};
    int next = -1;  // the next shape of the same draw call
};
// Its shapes form a chain from `first` over Shape::next to `last`, where `next` is -1.
struct Call {  // a draw call
    int page;
    bool burns, isInterface;
    int first, last;  // its shapes
    Box box;          // contains all of them
    size_t end = 0;   // end of its triangles in `sorted`
};
struct Edge {  // a half-plane: visible is where x * point.x + y * point.y + away >= 0
    float x, y, away;
    float Side(Vector2 point) const { return x * point.x + y * point.y + away; }
    Vector2 Nearest(Vector2 point) const {
        float square = x * x + y * y;
        // The edge of an empty area has no direction and leaves the point where it is.
        return square > 0 ? point - Vector2(x, y) * (Side(point) / square) : point;
    }
};

std::vector<Corner> corners;
std::vector<uint32_t> triangles, sorted;
std::vector<Shape> shapes;
std::vector<Textured> textured;
std::vector<Call> calls;
// Both lists have the same length, and the same index means the same edge.
std::vector<Edge> clips, clipsBefore;  // the current clips; clipsBefore: where these same clips were one tick ago
Transform worldToClip, pointsToClip;
Way cameraWay;
Transform cameraBack;  // maps a position on the screen to that of one tick ago, for objects that stand still
float farthest;        // the farthest that an object can move on the screen in a tick without counting as a jump

bool IsInterface(SortingLayer layer) { return layer >= SortingLayer::Interface; }
const Transform& ToClip(SortingLayer layer) { return IsInterface(layer) ? pointsToClip : worldToClip; }

uint64_t KeyOf(const DrawOrder& order) {
    // Adding 0 turns -0 into 0; their bits differ, so they would get different keys.
    uint32_t depth = std::bit_cast<uint32_t>(order.depth + 0.f);
    // Bits of positive floats grow with the value, so they are inverted; negative ones already
    // grow with the distance from 0. Depths 2, 1 and -1 give 0x3FFFFFFF, 0x407FFFFF and
    // 0xBF800000.
    depth = depth >> 31 ? depth : ~depth & 0x7FFFFFFF;  // what is further back gets a lower number, and is drawn first
    // From the top: 3 bits for the layer, 32 for the order, 29 for the depth, which loses its
    // lowest 3 bits. The flipped sign bit puts negative orders before positive ones.
    return uint64_t(order.layer) << 61 | uint64_t(uint32_t(order.order) ^ 0x80000000) << 29 | depth >> 3;
}
constexpr int layerBits = 61;

uint32_t Pack(float a, float b, float c, float d) {
    // Clamping keeps a value from spilling into the next byte; adding 0.5 rounds, so 0.5 becomes
    // 128.
    auto byte = [](float share) { return uint32_t(Clamp(share, 0, 1) * 255 + 0.5f); };
    return byte(a) | byte(b) << 8 | byte(c) << 16 | byte(d) << 24;
}
uint32_t Pack(const Color& color) { return Pack(color.r, color.g, color.b, color.a); }

struct Place {  // position on the screen
    Transform now, before;
};
// Vertices move on straight lines between two ticks. An image that turns by more than 60 degrees in a tick would visibly shrink
// meanwhile, so it turns at once.
bool TurnsAtOnce(const Transform& back) {
    // For a turn by an angle at scale s, `turn` is 2 * s * cos(angle) and `growth` is s * s. So
    // turn * turn < growth means a cosine below 0.5, which is more than 60 degrees. A negative
    // growth means that the image was flipped.
    float turn = back.xx + back.yy, growth = back.xx * back.yy - back.xy * back.yx;
    return growth < 0 || turn < 0 || turn * turn < growth;
}
Place ToScreen(const Transform& place, const DrawOrder& order) {
    // `order.back` leads from the present place in the world to the previous one, so it is applied
    // after `place` and before the change to screen coordinates.
    Transform now = ToClip(order.layer) * place, before = ToClip(order.layer) * order.back * place, still = now;
    if (!IsInterface(order.layer)) {
        // `still` is where the drawing would have been if just the camera had moved. The interface
        // does not follow the camera.
        still = cameraBack * now;
        before = cameraBack * before;
    }
    // Measuring from `still` leaves out the camera's movement, so a fast camera alone does not
    // count as a jump. A drawing that jumps still moves with the camera.
    bool jumps = TurnsAtOnce(order.back) || (before.origin - still.origin).Length() > farthest;
    return {now, jumps ? still : before};
}

struct Shade {  // colour now, and a tick ago
    uint32_t now, before;
    explicit Shade(const Look& look, const Color& color = {}) : now(Pack(color * look.color)), before(now) {
        // `look.back` is the factor from the present colour to the previous one; the default means
        // no change.
        if (look.back != Color()) before = Pack(color * look.color * look.back);
    }
};

bool IsSeen(const Look& look) { return GraphicsCard::IsOpen() && look.color.a > 0 && look.dissolve < 1; }

// Values that all vertices of a drawing share.
struct Brush {
    Brush(const Texture* texture, const Look& look)
        : texture(texture ? *texture : White()),
          isPlain(!texture),
          effects(Pack(look.white, look.grey, look.dark, look.dissolve)),
          isLight(look.blend == Blend::Add),
          since(ToByte(look.since)),
          until(ToByte(look.until)) {}
    Corner At(Vector2 position, Vector2 before, Vector2 pixel, Shade shade) const {
        // The point where the four middle pixels meet, away from the texture's neighbours on the
        // page.
        if (isPlain) pixel = {2, 2};
        // Both texture coordinates start equal; clipping may change them. The page 0 is replaced
        // in MoveCornersToPages.
        return {position, before, pixel, pixel, shade.now, shade.before, effects, 0, isLight, since, until};
    }
    // 1 becomes 127, the later tick. Larger times stay above it up to the limit of 255, which also
    // keeps the conversion within a byte.
    static uint8_t ToByte(float time) { return uint8_t(std::min(time * 127 + 0.5f, 255.f)); }
    static const Texture& White() {  // drawings without a texture use the middle of this one
        // Made at the first use and not destroyed, so no destructor runs at the end of the
        // program.
        static const Texture& white = *[] {
            auto* made = new Texture(4, 4);
            made->Write(0, 0, 4, 4, std::vector<uint8_t>(64, 255).data());
            return made;
        }();
        return white;
    }
    const Texture& texture;
    bool isPlain;
    uint32_t effects;
    uint8_t isLight, since, until;
};

uint32_t Mix(uint32_t a, uint32_t b, float share) {
    if (a == b) return a;
    uint32_t mixed = 0;
    // The channels are mixed one by one, so that no fraction carries over into its neighbour.
    for (int shift = 0; shift < 32; shift += 8) {
        float from = float(a >> shift & 0xFF), to = float(b >> shift & 0xFF);
        mixed |= uint32_t(Lerp(from, to, share) + 0.5f) << shift;
    }
    return mixed;
}

void SetBefore(Corner& corner, const Corner& a, const Corner& b, float share) {
    corner.before = Lerp(a.before, b.before, share);
    corner.textureBefore = Lerp(a.textureBefore, b.textureBefore, share);
}

Corner Between(const Corner& a, const Corner& b, float share) {
    // The copy supplies the effects and visible times, which are the same for all vertices of a
    // drawing.
    Corner made = a;
    made.position = Lerp(a.position, b.position, share);
    made.texture = Lerp(a.texture, b.texture, share);
    SetBefore(made, a, b, share);
    made.color = Mix(a.color, b.color, share);
    made.colorBefore = Mix(a.colorBefore, b.colorBefore, share);
    return made;
}

// Moves a vertex's previous position into the clipped area, so that nothing appears outside it between two ticks. The previous
// texture coordinates are adjusted to that position.
void KeepInside(Corner& corner, const Corner& a, const Corner& b, const Corner& c) {
    Vector2 point = corner.before;
    for (const Edge& edge : clipsBefore)
        if (edge.Side(point) < 0) point = edge.Nearest(point);
    if (point == corner.before) return;
    corner.before = point;
    auto cross = [](Vector2 one, Vector2 other) { return one.x * other.y - one.y * other.x; };
    Vector2 toB = b.before - a.before, toC = c.before - a.before, toPoint = point - a.before;
    float area = cross(toB, toC);
    // A triangle that had no area a tick ago gives no weights, so the texture coordinates stay as
    // they are.
    if (area == 0) return;
    // The quotients are the weights of b and c at this point of the previous triangle; a gets the
    // rest.
    Vector2 at = a.texture + (b.texture - a.texture) * (cross(toPoint, toC) / area) +
        (c.texture - a.texture) * (cross(toB, toPoint) / area);
    // The moved point can lie outside the previous triangle. The limit keeps its texture
    // coordinates within the range of the three corners, so that no other image on the page shows.
    auto limit = [](float value, float one, float two, float three) {
        return std::clamp(value, std::min({one, two, three}), std::max({one, two, three}));
    };
    corner.textureBefore = {limit(at.x, a.texture.x, b.texture.x, c.texture.x),
                            limit(at.y, a.texture.y, b.texture.y, c.texture.y)};
}

// Adds the part of a triangle that lies inside all clips.
void AddClipped(const Corner& a, const Corner& b, const Corner& c) {
    // Static, so that their memory is reused from triangle to triangle.
    static std::vector<Corner> shape, rest;
    shape = {a, b, c};
    // Each edge cuts what the previous ones have left (Sutherland-Hodgman). An edge adds at most
    // one corner, so four of them leave at most seven.
    for (size_t number = 0; number < clips.size(); number++) {
        const Edge& edge = clips[number];
        rest.clear();
        for (size_t i = 0; i < shape.size(); i++) {
            const Corner &from = shape[i], &to = shape[(i + 1) % shape.size()];
            float before = edge.Side(from.position), after = edge.Side(to.position);
            if (before >= 0) rest.push_back(from);
            if ((before >= 0) == (after >= 0)) continue;
            // The distances have different signs here: 3 and -1 put the cut at 3 / 4 of the way.
            rest.push_back(Between(from, to, before / (before - after)));
            // Finds where the clip cut this side of the shape one tick ago, if it did.
            const Edge& edgeBefore = clipsBefore[number];
            float inner = edgeBefore.Side(before >= 0 ? from.before : to.before),
                  outer = edgeBefore.Side(before >= 0 ? to.before : from.before);
            // Measured from the end that is inside now: 0 if that end was outside a tick ago, 1 if
            // both ends were inside, otherwise the crossing. Distances 1 and -3 give 0.25. If the
            // side runs from outside to inside, the share counts from the other end, hence 1 - cut
            // below.
            float cut = inner < 0 ? 0 : outer >= 0 ? 1 : inner / (inner - outer);
            SetBefore(rest.back(), from, to, before >= 0 ? cut : 1 - cut);
        }
        std::swap(shape, rest);
    }
    for (Corner& corner : shape) KeepInside(corner, a, b, c);
    auto first = uint32_t(corners.size());
    corners.insert(corners.end(), shape.begin(), shape.end());
    // The rest is convex, so a fan from its first corner covers it: five corners give three
    // triangles, fewer than three give none.
    for (uint32_t i = 2; i < shape.size(); i++) triangles.insert(triangles.end(), {first, first + i - 1, first + i});
}

enum class Sight { None, Part, Whole };
Sight SightOf(std::span<const Corner> shape) {
    // A shape is beyond a side just if it is so at both ticks; otherwise it could cross the screen
    // in between.
    auto isBeyond = [&](auto side) {
        return std::all_of(shape.begin(), shape.end(),
                           [&](const Corner& each) { return side(each.position) && side(each.before); });
    };
    if (isBeyond([](Vector2 at) { return at.x < -1; }) || isBeyond([](Vector2 at) { return at.x > 1; }) ||
        isBeyond([](Vector2 at) { return at.y < -1; }) || isBeyond([](Vector2 at) { return at.y > 1; }))
        return Sight::None;
    Sight sight = Sight::Whole;
    for (size_t i = 0; i < clips.size(); i++) {
        size_t inside = 0, insideBefore = 0;
        for (const Corner& each : shape) {
            inside += clips[i].Side(each.position) >= 0;
            insideBefore += clipsBefore[i].Side(each.before) >= 0;
        }
        // What lies outside one edge now is dropped, even if it was inside a tick ago.
        if (inside == 0) return Sight::None;
        // Whole needs every vertex inside at both ticks, as unclipped triangles are not cut in
        // between either.
        if (inside + insideBefore < 2 * shape.size()) sight = Sight::Part;
    }
    return sight;
}

void Add(const Texture& texture, std::span<const Corner> shape, Indices indices, const DrawOrder& order, bool burns) {
    Sight sight = SightOf(shape);
    if (sight == Sight::None) return;
    size_t begin = triangles.size(), firstCorner = corners.size();
    if (sight == Sight::Whole) {
        auto first = uint32_t(corners.size());
        corners.insert(corners.end(), shape.begin(), shape.end());
        // The indices count from the drawing's first vertex, so they are shifted to its place in
        // the common list.
        for (uint16_t index : indices) triangles.push_back(first + index);
    } else
        for (size_t i = 0; i + 2 < indices.size(); i += 3)
            AddClipped(shape[indices[i]], shape[indices[i + 1]], shape[indices[i + 2]]);
    // Reached by drawings that passed the sight test, so textures of hidden ones are not requested
    // here.
    TexturePages::Use(texture);
    // Drawings that follow each other with the same texture share one entry.
    if (!textured.empty() && textured.back().texture == &texture) textured.back().end = corners.size();
    else textured.push_back({&texture, firstCorner, corners.size()});
    // A shape has at least one triangle; AddToCalls relies on this when it looks at the first
    // index.
    if (triangles.size() > begin) shapes.push_back({KeyOf(order), begin, triangles.size(), burns});
}

void Begin() {
    corners.clear();
    triangles.clear();
    shapes.clear();
    textured.clear();
    worldToClip = Camera::ToClip();
    cameraBack = cameraWay.Back(worldToClip);
    farthest = 0.25f;
    // The origin is where the middle of the screen was a tick ago; 1 is half the screen's width or
    // height.
    if (std::exchange(Camera::hasJumped, false) || cameraBack.origin.Length() > 1) {  // after a jump, nothing is interpolated
        cameraBack = {};
        // Any distance is greater than -1, so ToScreen treats everything as a jump, and with an
        // unchanged `cameraBack` both positions are equal.
        farthest = -1;
    }
    // Interface points start at the lower left: (0, 0) becomes (-1, -1), and the screen's size
    // becomes (1, 1).
    pointsToClip = {2 / Screen::Size().x, 0, 0, 2 / Screen::Size().y, {-1, -1}};
}

void MoveCornersToPages() {
    for (const Textured& each : textured) {
        const Texture::Place& place = each.texture->GetPlace();
        bool isLoaded = each.texture->IsLoaded();
        for (Corner& corner : std::span(corners).subspan(each.begin, each.end - each.begin)) {
            if (!isLoaded) corner.position = corner.before = {};  // makes its triangles empty, so that nothing is drawn
            for (Vector2* at : {&corner.texture, &corner.textureBefore})
                *at = (*at + Vector2(float(place.x), float(place.y))) * (1.f / Texture::pageSize);
            corner.page = uint8_t(place.page);
        }
    }
}

bool Overlaps(const Call& call, const Box& box) {
    // The box around the whole call is tested first, which often saves the walk through its
    // shapes.
    if (!call.box.Overlaps(box)) return false;
    for (int i = call.first; i >= 0; i = shapes[size_t(i)].next)
        if (shapes[size_t(i)].box.Overlaps(box)) return true;
    return false;
}

// Adds a shape to the earliest draw call with its texture page, but never before anything that the shape has to cover. So the
// items of a list, each with images and letters of several pages, share their draw calls.
void AddToCalls(int number) {
    Shape& shape = shapes[size_t(number)];
    // A shape has one texture, so its first vertex tells the page for all.
    int page = corners[triangles[shape.begin]].page;
    bool isInterface = IsInterface(SortingLayer(shape.key >> layerBits));
    auto suits = [&](const Call& call) {
        return call.page == page && call.burns == shape.burns && call.isInterface == isInterface;
    };
    auto first = std::ranges::find_if(calls, suits), found = calls.end();
    // Goes back from the last call and remembers the earliest suitable one. A call that the shape
    // overlaps ends the search, but may itself be joined, since the shape goes to its end and so
    // on top. With calls for pages 1 and 2, a new shape of page 1 joins the first unless it
    // overlaps the second; then it gets a third call.
    for (auto call = calls.end(); call != first;) {
        if (suits(*--call)) found = call;
        if (call != first && Overlaps(*call, shape.box)) break;
    }
    if (found == calls.end()) {
        calls.push_back({page, shape.burns, isInterface, number, number, shape.box});
        return;
    }
    // Links the shape behind the previous last one and makes it the new last.
    shapes[size_t(std::exchange(found->last, number))].next = number;
    found->box.Add(shape.box.low);
    found->box.Add(shape.box.high);
}

void ArrangeCalls() {
    // std::sort may swap equal elements, so equal keys are decided by `begin`: what was drawn
    // later stays on top.
    std::sort(shapes.begin(), shapes.end(),
              [](const Shape& a, const Shape& b) { return a.key != b.key ? a.key < b.key : a.begin < b.begin; });
    calls.clear();
    for (size_t i = 0; i < shapes.size(); i++) {
        Shape& shape = shapes[i];
        for (size_t at = shape.begin; at < shape.end; at++) {
            const Corner& corner = corners[triangles[at]];
            // With both positions the box also covers the way between them, so the order holds at
            // every moment of the tick.
            shape.box.Add(corner.position);
            shape.box.Add(corner.before);
        }
        AddToCalls(int(i));
    }
    sorted.clear();
    // Puts the triangles of each call next to each other, so that a call begins where the previous
    // one ends. Paint relies on this.
    for (Call& call : calls) {
        for (int i = call.first; i >= 0; i = shapes[size_t(i)].next) {
            const Shape& shape = shapes[size_t(i)];
            sorted.insert(sorted.end(), triangles.begin() + long(shape.begin), triangles.begin() + long(shape.end));
        }
        call.end = sorted.size();
    }
}

// The order matters: outlines have to be in the lists before these are processed, and ArrangeCalls
// groups by the page numbers that MoveCornersToPages writes.
void Finish() {
    if (!GraphicsCard::IsOpen()) return;
    DebugView::DrawOutlines();
    TexturePages::FinishFrame();
    MoveCornersToPages();
    ArrangeCalls();
    GraphicsCard::SetCorners(corners, sorted);
}
// Exists for its initialisation, which registers both functions before the program's main part
// runs.
const bool isListed = World::On(World::BeforeDraw, Begin) && World::On(World::AfterDraw, Finish);
}  // namespace

// A share of 0 shows the previous tick and 1 the current one, hence 1 - share as the remaining
// part.
void Renderer::Paint(float share) {
    if (!GraphicsCard::IsOpen()) return;
    GraphicsCard::BeginPicture(Screen::pixels, Screen::renderScale, Camera::background, 1 - share);
    // At full resolution there is nothing to scale up. Otherwise EndWorld runs once: before the
    // first interface call, or after the loop if there is none. This works because the layer is
    // the highest part of the key, so interface calls come last.
    bool isWorld = Screen::renderScale < 1;
    size_t begin = 0;
    for (const Call& call : calls) {
        if (call.isInterface && std::exchange(isWorld, false)) GraphicsCard::EndWorld(Screen::pixels);
        GraphicsCard::Draw(begin, call.end, call.page, call.burns);
        begin = call.end;
    }
    if (isWorld) GraphicsCard::EndWorld(Screen::pixels);
}

void Renderer::Draw(const Sprite& sprite, const Transform& place, const Look& look, const DrawOrder& order) {
    if (!IsSeen(look)) return;
    auto cornersAt = [&](const Transform& toClip) {
        // One corner and two sides are enough, because the transform keeps parallels; this saves
        // transforming the other corners.
        Vector2 corner = toClip * -sprite.pivot, right = toClip.Turn({sprite.size.x, 0}), up = toClip.Turn({0, sprite.size.y});
        return std::array{corner, corner + right, corner + right + up, corner + up};
    };
    Place toScreen = ToScreen(place, order);
    std::array now = cornersAt(toScreen.now), before = cornersAt(toScreen.before);
    const Rect& area = sprite.area;
    Brush brush(sprite.texture, look);
    Shade shade(look);
    // Texture rows run downwards, so the lower corners get the larger y.
    const Corner shape[] = {brush.At(now[0], before[0], {area.x, area.y + area.height}, shade),
                            brush.At(now[1], before[1], {area.x + area.width, area.y + area.height}, shade),
                            brush.At(now[2], before[2], {area.x + area.width, area.y}, shade),
                            brush.At(now[3], before[3], {area.x, area.y}, shade)};
    static constexpr uint16_t indices[] = {0, 1, 2, 0, 2, 3};
    Add(brush.texture, shape, indices, order, look.dissolve > 0);
}

// Draws nine parts from a grid of 4 x 4 vertices: the corners keep their size, while the sides and
// the middle are stretched.
void Renderer::DrawSliced(const Sprite& sprite, const Transform& place, Vector2 size, const Look& look, const DrawOrder& order) {
    if (!IsSeen(look)) return;
    Place toScreen = ToScreen(place, order);
    Brush brush(sprite.texture, look);
    Shade shade(look);
    const auto& [left, top, right, bottom] = sprite.border;
    // If there is not enough room for both borders, they shrink in proportion.
    float fitX = std::min(1.f, size.x / std::max(left + right, 1e-6f)),
          fitY = std::min(1.f, size.y / std::max(top + bottom, 1e-6f));
    // With borders of 1 and 1 but a width of 1, fitX is 0.5 and the columns are 0, 0.5, 0.5, 1:
    // the middle vanishes and nothing overlaps.
    const float xs[] = {0, left * fitX, size.x - right * fitX, size.x}, ys[] = {0, bottom * fitY, size.y - top * fitY, size.y};
    const Rect& area = sprite.area;
    // Borders are in the units of the sprite's size; this factor converts them to pixels of the
    // texture.
    float pixels = area.width / sprite.size.x;
    const float us[] = {area.x, area.x + left * pixels, area.x + area.width - right * pixels, area.x + area.width};
    const float vs[] = {area.y + area.height, area.y + area.height - bottom * pixels, area.y + top * pixels, area.y};
    Corner shape[16];
    for (size_t i = 0; i < 16; i++) {
        Vector2 at{xs[i % 4], ys[i / 4]};
        shape[i] = brush.At(toScreen.now * at, toScreen.before * at, {us[i % 4], vs[i / 4]}, shade);
    }
    static constexpr auto indices = [] {
        std::array<uint16_t, 54> all{};
        // i / 3 * 4 + i % 3 is the lower left vertex of part i: the middle part, 4, starts at
        // vertex 5 and uses 5, 6, 10 and 9.
        for (uint16_t i = 0, at = 0; i < 9; i++)
            for (uint16_t corner : {0, 1, 5, 0, 5, 4}) all[at++] = uint16_t(i / 3 * 4 + i % 3 + corner);
        return all;
    }();
    Add(brush.texture, shape, indices, order, look.dissolve > 0);
}

void Renderer::DrawTriangles(const Texture* texture, std::span<const Vertex> vertices, Indices indices, const Transform& place,
                             const Look& look, const DrawOrder& order) {
    if (!IsSeen(look)) return;
    Place toScreen = ToScreen(place, order);
    Brush brush(texture, look);
    static std::vector<Corner> shape;
    shape.clear();
    Color last;  // colour of the previous vertex; the next one mostly has the same
    // Starts with the same default colour as `last`, so the comparison is also right for the first
    // vertex.
    Shade shade(look);
    for (const Vertex& each : vertices) {
        if (each.color != last) shade = Shade(look, last = each.color);
        // `moved` is the vertex's own movement within the object, in addition to that of the
        // object itself.
        shape.push_back(
            brush.At(toScreen.now * each.position, toScreen.before * (each.position - each.moved), each.texture, shade));
    }
    Add(brush.texture, shape, indices, order, look.dissolve > 0);
}

// The corners of an area in the graphics card's coordinates.
static std::array<Vector2, 4> Around(const Transform& toClip, Rect area) {
    // Counterclockwise from the lower left, as AddEdges needs it.
    return {toClip * Vector2(area.x, area.y), toClip * Vector2(area.x + area.width, area.y),
            toClip * Vector2(area.x + area.width, area.y + area.height), toClip * Vector2(area.x, area.y + area.height)};
}

bool Renderer::Shows(const Transform& place, Rect area, SortingLayer layer) {
    Corner shape[4]{};
    // The same position serves for both ticks, so the answer concerns the present place, including
    // the current clips.
    std::ranges::transform(Around(ToClip(layer) * place, area), shape, [](Vector2 at) { return Corner{at, at}; });
    return SightOf(shape) != Sight::None;
}

static void AddEdges(const Transform& toClip, Rect area, std::vector<Edge>& to) {
    std::array<Vector2, 4> around = Around(toClip, area);
    // The visible side is to the left of each edge, which requires a counterclockwise order.
    // Mirroring reverses it; swapping two opposite corners restores it.
    if (toClip.IsMirrored()) std::swap(around[1], around[3]);
    for (size_t i = 0; i < 4; i++) {
        Vector2 from = around[i], along = around[(i + 1) % 4] - from;
        // From (0, 2) along (1, 0) this gives {0, 1, -2}: visible is where y >= 2.
        Edge edge{-along.y, along.x, along.y * from.x - along.x * from.y};
        bool hasLength = along.x != 0 || along.y != 0;
        to.push_back(hasLength ? edge : Edge{0, 0, -1});  // an empty area shows nothing
    }
}

// Adds four edges to those already there, so nested clips show their common area. The destructor
// cuts the lists back to the length at the start, so clips must end in the reverse order of their
// creation.
Renderer::Clip::Clip(const Transform& place, Rect area, SortingLayer layer, const Transform& back) : outer(clips.size()) {
    Place toScreen = ToScreen(place, {layer, 0, 0, back});
    AddEdges(toScreen.now, area, clips);
    AddEdges(toScreen.before, area, clipsBefore);
}
Renderer::Clip::~Clip() {
    clips.resize(outer);
    clipsBefore.resize(outer);
}

int Renderer::DrawCalls() { return int(calls.size()); }
float Renderer::PixelsPerUnit(SortingLayer layer) {
    // The view is 2 * size units high: 1080 pixels at scale 0.5 with size 5 give 54 pixels per
    // unit.
    return IsInterface(layer) ? Screen::PixelsPerPoint() : Screen::pixels.y * Screen::renderScale / (2 * Camera::view.size);
}
