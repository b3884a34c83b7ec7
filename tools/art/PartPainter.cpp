#include "tools/art/PartPainter.hpp"

#include <algorithm>
#include <cstring>

#include "tools/art/Surface.hpp"

static constexpr double outline = 1.9;  // width of the contour outside the shape; the same for all units
static constexpr int finer = 2;         // parts are drawn this many times larger, and then reduced

static void Trace(cairo_t* pen, const Shape& shape) {
    const std::vector<Knot>& knots = shape.knots;
    if (shape.kind == Shape::Kind::Tube) TraceTube(pen, knots);
    else if (shape.kind == Shape::Kind::Oval || shape.kind == Shape::Kind::Spot)
        TraceOval(pen, knots[0].x, knots[0].y, knots[1].x, knots[1].y, knots[0].size);
    else TraceRing(pen, knots, shape.kind != Shape::Kind::Line);
}

static bool HasSamePixels(const Canvas& a, const Canvas& b) {
    return a.width == b.width && a.height == b.height && !std::memcmp(a.Pixels(), b.Pixels(), size_t(a.Stride()) * a.height);
}

bool PartPicture::IsSame(const PartPicture& other) const {
    return pivot == other.pivot && HasSamePixels(fill, other.fill) && HasSamePixels(silhouette, other.silhouette);
}

std::map<std::string, PartPicture> PartPainter::DrawAll() const {
    std::map<std::string, PartPicture> pictures;
    auto isForm = [](const Shape& shape) { return shape.IsForm(); };
    for (const Part& part : figure.parts)
        for (const auto& [look, shapes] : part.looks)
            if (!part.isHidden && (std::ranges::any_of(part.looks.at(""), isForm) || std::ranges::any_of(shapes, isForm)))
                pictures.emplace(look.empty() ? part.name : part.name + ":" + look, Draw(part, look));
    return pictures;
}

// Returns whether the forms of two parts are drawn as one: hair or cloth with a thin contour, or the tubes of a limb.
static bool AreJoined(const Part& part, const Shape& shape, const Part& other, const Shape& otherShape) {
    if (&part == &other || other.isHidden || part.layer != other.layer) return false;
    if (!otherShape.IsForm() || shape.color != otherShape.color) return false;
    if (shape.line < .5 && otherShape.line < .5) return true;
    bool areNeighbours = part.parent == other.name || other.parent == part.name;
    return areNeighbours && shape.kind == Shape::Kind::Tube && otherShape.kind == Shape::Kind::Tube;
}

// Adds a form to the path, always clockwise, so that overlapping forms are filled as one.
static void AppendClockwise(cairo_t* pen, const Shape& shape, Vector2 shift) {
    Canvas probe(1, 1);
    cairo_scale(probe.pen, 8, 8);  // more precision for curves
    Trace(probe.pen, shape);
    cairo_path_t* path = cairo_copy_path_flat(probe.pen);
    std::vector<Vector2> ring;
    for (int i = 0; i < path->num_data; i += path->data[i].header.length)
        if (path->data[i].header.type != CAIRO_PATH_CLOSE_PATH)
            ring.push_back(Vector2(float(path->data[i + 1].point.x), float(path->data[i + 1].point.y)) + shift);
    cairo_path_destroy(path);
    float area = 0;
    for (size_t i = 1; i < ring.size(); i++) area += ring[i - 1].x * ring[i].y - ring[i].x * ring[i - 1].y;
    if (area < 0) std::ranges::reverse(ring);
    cairo_new_sub_path(pen);
    for (Vector2 point : ring) cairo_line_to(pen, point.x, point.y);
    cairo_close_path(pen);
}

// Joined forms are shaded as one shape, of which each part draws its portion: so there is no shadow or contour between them.
void PartPainter::DrawForm(Canvas& canvas, const Part& part, const Shape& shape) const {
    cairo_t* pen = canvas.pen;
    Vector2 origin = figure.Rest(part.name);
    Shading shading{.depth = shape.size, .rim = 1.3, .line = shape.line};
    std::vector<std::pair<const Shape*, Vector2>> joined;
    for (const Part& other : figure.parts)
        for (const Shape& otherShape : other.looks.at(""))
            if (AreJoined(part, shape, other, otherShape)) joined.push_back({&otherShape, figure.Rest(other.name) - origin});

    cairo_save(pen);
    Trace(pen, shape);
    if (!joined.empty()) {
        cairo_clip(pen);
        AppendClockwise(pen, shape, {});
        for (auto [other, shift] : joined) {
            AppendClockwise(pen, *other, shift);
            shading.depth = std::max(shading.depth, other->size);
        }
        shading.line = 0;
    }
    FillSurface(canvas, figure.ColorOf(shape.color), figure.MaterialOf(shape.color), shading, origin);
    cairo_restore(pen);
}

// Marks are clipped to the forms below them, so they may extend beyond the edge.
void PartPainter::DrawMark(Canvas& canvas, const Shape& shape) const {
    cairo_set_operator(canvas.pen, CAIRO_OPERATOR_ATOP);
    Trace(canvas.pen, shape);
    if (shape.kind == Shape::Kind::Shade) Fill(canvas.pen, {.20f, .08f, .32f, float(shape.size)});
    else if (shape.kind == Shape::Kind::Line) Stroke(canvas.pen, shape.size, figure.ColorOf(shape.color));
    else Fill(canvas.pen, figure.ColorOf(shape.color));
    cairo_set_operator(canvas.pen, CAIRO_OPERATOR_OVER);
}

// Lights the whole figure evenly: warm from above, cool reflected light from below, and the far side in shadow.
void PartPainter::LightUp(Canvas& fill, const Part& part) const {
    float joint = figure.Rest(part.name).y;
    cairo_set_operator(fill.pen, CAIRO_OPERATOR_ATOP);
    cairo_new_path(fill.pen);
    cairo_rectangle(fill.pen, -1e4, -1e4, 2e4, 2e4);
    FillVertical(fill.pen, -figure.Height() - joint, -joint,
                 {{0, {1, .94f, .76f, .14f}}, {.5, {.4f, .25f, .5f, .03f}}, {1, {.16f, .10f, .40f, .30f}}}, true);
    if (part.layer < 0) FillAndKeep(fill.pen, {.17f, .12f, .36f, .34f});
    cairo_new_path(fill.pen);
    cairo_set_operator(fill.pen, CAIRO_OPERATOR_OVER);
}

static Canvas Reduced(const Canvas& large) {
    Canvas small(large.width / finer, large.height / finer);
    DrawPicture(small.pen, large, {0, 0, float(small.width), float(small.height)});
    return small;
}

PartPicture PartPainter::Draw(const Part& part, const std::string& look) const {
    // If a look consists only of marks, they are drawn on the forms of the default look.
    std::vector<Shape> shapes = part.looks.at(look);
    bool hasForms = std::any_of(shapes.begin(), shapes.end(), [](const Shape& shape) { return shape.IsForm(); });
    if (!hasForms) {
        std::vector<Shape> forms = part.looks.at("");
        std::erase_if(forms, [](const Shape& shape) { return !shape.IsForm(); });
        shapes.insert(shapes.begin(), forms.begin(), forms.end());
    }
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    Canvas probe(1, 1);
    for (const Shape& shape : shapes)
        if (shape.IsForm()) {
            double x0, y0, x1, y1;
            Trace(probe.pen, shape);
            cairo_path_extents(probe.pen, &x0, &y0, &x1, &y1);
            left = std::min(left, x0);
            top = std::min(top, y0);
            right = std::max(right, x1);
            bottom = std::max(bottom, y1);
        }
    // Place the joint on a whole pixel, so that equal drawings give equal pictures.
    double margin = outline + 1.5;
    int pivotX = int(std::ceil((margin - left) * texels)), pivotY = int(std::ceil((margin - top) * texels));
    int width = pivotX + int(std::ceil((right + margin) * texels)), height = pivotY + int(std::ceil((bottom + margin) * texels));
    Canvas fill(width * finer, height * finer), silhouette(width * finer, height * finer);
    for (Canvas* canvas : {&fill, &silhouette}) {
        cairo_translate(canvas->pen, pivotX * finer, pivotY * finer);
        cairo_scale(canvas->pen, texels * finer, texels * finer);
    }
    for (const Shape& shape : shapes) {
        if (!shape.IsForm()) {
            DrawMark(fill, shape);
            continue;
        }
        DrawForm(fill, part, shape);
        Trace(silhouette.pen, shape);
        StrokeAndKeep(silhouette.pen, 2 * outline, {1, 1, 1, 1});
        Fill(silhouette.pen, {1, 1, 1, 1});
    }
    LightUp(fill, part);
    return {Reduced(fill), Reduced(silhouette), Vector2(float(pivotX), float(pivotY))};
}
