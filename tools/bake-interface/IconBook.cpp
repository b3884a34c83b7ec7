/*
 * Reads icons from text files and draws them with a common thick contour. The Reader turns lines
 * into shapes with their own matrix, or changes the state that the following shapes take on; after
 * the last file, the constructor checks that used icons exist. Draw measures an icon with
 * AddExtents and fits it into its box, DrawShapes splits it at layers and nested icons, and
 * DrawLayer paints each group. Measuring, collecting files and drawing all descend into nested
 * icons.
 */
#include "tools/bake-interface/IconBook.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <sstream>

#include "engine/core/Content.hpp"

static constexpr double outlineWidth = 7;   // width of the thick contour, for an icon at full size
static constexpr double outlineDrop = 1.6;  // the contour is thicker at the bottom, which gives icons weight

// ---- reading

static cairo_matrix_t PlaceOf(const Knot& middle, double degrees) {
    constexpr double half = IconBook::grid / 2;
    double size = middle.size != 0 ? middle.size : 1;
    cairo_matrix_t place;
    // cairo applies the last of these first: the middle of the grid moves to the origin, then it
    // is scaled, turned and moved to its place. A negative size mirrors left and right only, since
    // y takes its absolute value; -.5 gives half size, mirrored.
    cairo_matrix_init_translate(&place, middle.x, middle.y);
    cairo_matrix_rotate(&place, degrees * M_PI / 180);
    cairo_matrix_scale(&place, size, std::fabs(size));
    cairo_matrix_translate(&place, -half, -half);
    return place;
}

static std::vector<Knot> Mirrored(std::vector<Knot> ring) {
    for (Knot& knot : ring) knot.x = IconBook::grid - knot.x;
    // The reversed order keeps the sense of rotation, and leads a right half from the bottom back
    // to the top.
    std::reverse(ring.begin(), ring.end());
    return ring;
}

// Sixteen knots, 22.5 degrees apart. The second parameter is not a point: its x and y are the
// radii.
static std::vector<Knot> Oval(const Knot& middle, const Knot& radius) {
    std::vector<Knot> ring;
    for (int i = 0; i < 16; i++)
        ring.push_back({middle.x + radius.x * std::cos(i * M_PI / 8), middle.y + radius.y * std::sin(i * M_PI / 8)});
    return ring;
}

// The sign before the points tells what they are: ":" a ring; "+" a ring that is drawn a second time, mirrored; "|" the right
// half of a symmetrical ring, from top to bottom; "@" the centre and the radii of an oval.
static std::vector<std::vector<Knot>> RingsOf(char sign, const std::vector<Knot>& ring) {
    if (sign == '@') return {Oval(ring[0], ring[1])};
    if (sign == ':') return {ring};
    std::vector<Knot> twin = Mirrored(ring);
    if (sign == '+') return {ring, twin};
    // Knots on the axis are already in the right half and would occur twice. Offsets of 0, 20 and
    // 0 from the axis become a ring of four knots, with offsets 0, 20, 0 and -20.
    std::erase_if(twin, [](const Knot& knot) { return std::fabs(knot.x - IconBook::grid / 2) < .01; });
    std::vector<Knot> whole = ring;
    whole.insert(whole.end(), twin.begin(), twin.end());
    return {whole};
}

// Reads one file, line by line. `place` and `times` apply to the following shapes until another
// line changes them or a new icon resets them; `number` is the line for messages.
struct IconBook::Reader {
    IconBook& book;
    const std::string& file;
    int number = 0;
    Entry* icon = nullptr;
    cairo_matrix_t place = PlaceOf({grid / 2, grid / 2}, 0);
    int times = 1;

    [[noreturn]] void Fail(const std::string& what) const {
        std::fprintf(stderr, "%s:%d: %s\n", file.c_str(), number, what.c_str());
        std::exit(1);
    }

    void Add(Shape shape) {
        if (!icon) Fail("a shape before the first icon");
        for (int i = 0; i < times; i++) {
            // Each copy is first turned around the middle of the grid and then placed, so the
            // whole rosette moves together. With 4 copies the angles are 0, 90, 180 and 270.
            cairo_matrix_t turn = PlaceOf({grid / 2, grid / 2}, 360. * i / times);
            cairo_matrix_multiply(&shape.place, &turn, &place);
            icon->shapes.push_back(shape);
        }
    }

    void ReadShape(Shape::Kind kind, double usual, std::istringstream& words, const std::string& line) {
        // Looks for the sign after the kind. It counts only after a space, so the same character
        // inside a word is passed over.
        size_t sign = line.find_first_of(":|+@", line.find(' ', line.find_first_not_of(' ')));
        while (sign != std::string::npos && line[sign - 1] != ' ') sign = line.find_first_of(":|+@", sign + 1);
        if (sign == std::string::npos) Fail("a shape needs ':', '|', '+' or '@' and its points");
        Shape shape{kind, "", usual, (kind != Shape::Band && kind != Shape::Line) || line[sign] == '@', {}, {}};
        words >> shape.word;
        // The number may be left out. A failed read sets it to 0, so the usual value is put back.
        if (!(words >> shape.number)) shape.number = usual;
        std::vector<Knot> ring = ParseKnots(line.substr(sign + 1));
        if (ring.size() < (kind == Shape::Tube ? 1 : 2)) Fail("too few points");
        shape.rings = RingsOf(line[sign], ring);
        Add(std::move(shape));
    }

    void ReadLine(const std::string& line) {
        std::istringstream words(line);
        std::string kind, name, at;
        number++;
        if (!(words >> kind) || kind[0] == '#') return;
        if (kind == "icon") {
            words >> name;
            // All files share one set of names, so a repeated name is an error even in another
            // file.
            auto [entry, isNew] = book.icons.try_emplace(name, Entry{file, number, {}});
            if (!isNew) Fail("a second icon '" + name + "'");
            icon = &entry->second;
            place = PlaceOf({grid / 2, grid / 2}, 0);
            times = 1;
        } else if (kind == "place") {  // place [x,y[,size] [degrees]]: position of the following shapes
            double degrees = 0;
            Knot middle{grid / 2, grid / 2};
            if (words >> at) middle = ParseKnots(at).at(0);
            words >> degrees;
            place = PlaceOf(middle, degrees);
        } else if (kind == "turn") {
            double degrees = 0;
            words >> degrees;
            // Replaces the place instead of adding to it: the following shapes are turned in the
            // middle at full size.
            place = PlaceOf({grid / 2, grid / 2}, degrees);
        } else if (kind == "repeat") {  // repeats the following shapes around the middle
            if (!(words >> times) || times < 1) Fail("repeat needs a number");
        } else if (kind == "layer") Add({Shape::Layer, "", 0, true, {}, {}});
        else if (kind == "use") {  // use NAME [x,y[,size] [degrees]]: draws another icon
            // The used icon is placed inside the current place, so its own matrix is applied
            // first. The old place returns afterwards for the following shapes.
            cairo_matrix_t outer = place;
            double degrees = 0;
            words >> name;
            if (words >> at) {
                words >> degrees;
                cairo_matrix_t inner = PlaceOf(ParseKnots(at).at(0), degrees);
                cairo_matrix_multiply(&place, &inner, &outer);
            }
            Add({Shape::Icon, name, 0, true, {}, {}});
            place = outer;
        } else if (kind == "blob") ReadShape(Shape::Blob, 8, words, line);
        else if (kind == "flat") ReadShape(Shape::Flat, 1, words, line);
        else if (kind == "band") ReadShape(Shape::Band, 3, words, line);
        else if (kind == "tube") ReadShape(Shape::Tube, 6, words, line);
        else if (kind == "paint") ReadShape(Shape::Paint, 1, words, line);
        else if (kind == "line") ReadShape(Shape::Line, 2, words, line);
        else if (kind == "glow") ReadShape(Shape::Glow, 1, words, line);
        else Fail("unknown word '" + kind + "'");
    }
};

IconBook::IconBook(const std::vector<std::string>& files) {
    for (const std::string& file : files) {
        Reader reader{*this, file};
        std::istringstream text(ReadFile(file).value_or(""));
        for (std::string line; std::getline(text, line);) reader.ReadLine(line);
    }
    // Checked only after the last file, so an icon may use one that is defined later.
    for (const auto& [name, icon] : icons)
        for (const Shape& shape : icon.shapes)
            if (shape.kind == Shape::Icon && !Has(shape.word)) {
                std::fprintf(stderr, "%s:%d: icon '%s' uses '%s', which does not exist\n", icon.file.c_str(), icon.line,
                             name.c_str(), shape.word.c_str());
                std::exit(1);
            }
}

const IconBook::Entry& IconBook::Find(const std::string& name) const {
    auto icon = icons.find(name);
    if (icon != icons.end()) return icon->second;
    std::fprintf(stderr, "no icon '%s'\n", name.c_str());
    std::exit(1);
}

std::vector<std::string> IconBook::NamesIn(const std::string& file) const {
    // The line comes first in each pair, so sorting returns the names in the order of the file.
    std::vector<std::pair<int, std::string>> found;
    for (const auto& [name, icon] : icons)
        if (icon.file == file) found.push_back({icon.line, name});
    std::sort(found.begin(), found.end());
    std::vector<std::string> names;
    for (auto& [line, name] : found) names.push_back(std::move(name));
    return names;
}

void IconBook::CollectFiles(const std::string& name, std::set<std::string>& files) const {
    const Entry& icon = Find(name);
    files.insert(icon.file);
    for (const Shape& shape : icon.shapes)
        if (shape.kind == Shape::Icon) CollectFiles(shape.word, files);
}

// ---- drawing

void IconBook::Trace(cairo_t* pen, const Shape& shape, const std::vector<Knot>& ring) {
    if (shape.kind == Shape::Tube) TraceTube(pen, ring);
    else TraceRing(pen, ring, shape.isClosed);
}

// Extends the box by what the icon covers, without its contour.
void IconBook::AddExtents(const Canvas& canvas, const Entry& icon, Rect& extents) const {
    cairo_t* pen = canvas.pen;
    for (const Shape& shape : icon.shapes) {
        if (!shape.HasContour() && shape.kind != Shape::Icon) continue;
        cairo_save(pen);
        cairo_transform(pen, &shape.place);
        if (shape.kind == Shape::Icon) AddExtents(canvas, Find(shape.word), extents);
        cairo_matrix_t matrix;
        cairo_get_matrix(pen, &matrix);
        for (const std::vector<Knot>& ring : shape.rings) {
            Trace(pen, shape, ring);
            double left, top, right, bottom;
            cairo_save(pen);
            // The pen transforms points while the path is built, so resetting the matrix here
            // gives the extents in the outermost coordinates and not in those of the shape.
            cairo_identity_matrix(pen);
            cairo_path_extents(pen, &left, &top, &right, &bottom);
            cairo_restore(pen);
            // A path has no thickness, so a band adds half its scaled width: 6 at half size adds
            // 1.5 to each side.
            double half = shape.kind == Shape::Band ? shape.number * std::hypot(matrix.xx, matrix.yx) / 2 : 0;
            left -= half;
            top -= half;
            right += half;
            bottom += half;
            // The right and bottom edges are computed before x and y move, as width and height
            // count from the old corner.
            float furthestX = std::max(extents.x + extents.width, float(right)),
                  furthestY = std::max(extents.y + extents.height, float(bottom));
            extents.x = std::min(extents.x, float(left));
            extents.y = std::min(extents.y, float(top));
            extents.width = furthestX - extents.x;
            extents.height = furthestY - extents.y;
        }
        cairo_restore(pen);
    }
}

// Scales down an icon that extends beyond its square, so that drawings need not allow for the contour.
void IconBook::Draw(Canvas& canvas, const std::string& name, const Rect& box, const Palette& palette) const {
    const Entry& icon = Find(name);
    Rect extents{float(grid) / 2, float(grid) / 2, 0, 0};
    // One pixel is enough, since the extents of a path do not depend on the size of the canvas.
    AddExtents(Canvas(1, 1), icon, extents);
    constexpr double half = outlineWidth / 2 + 1;  // leaves a transparent edge for filtering
    // Only scales down. Without contours the box is empty, the division gives infinity and the
    // size stays 1.
    double size = std::min(1., (grid - 2 * half - outlineDrop) / std::max(extents.width, extents.height));
    // Centres the scaled grid and moves it just far enough to keep the contour inside. An icon
    // that fits where it is gets 0. The bounds are sorted because rounding can swap them when the
    // icon fills the space exactly, and clamp needs them in order.
    auto shift = [&](double from, double length, double drop) {
        double least = half - from * size, most = grid - half - drop - (from + length) * size;
        return std::clamp(grid * (1 - size) / 2, std::min(least, most), std::max(least, most));
    };
    cairo_save(canvas.pen);
    cairo_translate(canvas.pen, box.x, box.y);
    cairo_scale(canvas.pen, box.width / grid, box.height / grid);
    cairo_translate(canvas.pen, shift(extents.x, extents.width, 0), shift(extents.y, extents.height, outlineDrop));
    cairo_scale(canvas.pen, size, size);
    // At size .8 the factor is 1.25, so the contour is 7 units wide again.
    DrawShapes(canvas, icon, palette, 1 / size);
    cairo_restore(canvas.pen);
}

// `outline` is a factor for the contour's width. It makes up for the icon's scale, so that an icon inside another one gets a
// contour of the same width.
void IconBook::DrawShapes(Canvas& canvas, const Entry& icon, const Palette& palette, double outline) const {
    auto from = icon.shapes.begin();
    for (auto at = from;; at++) {
        bool isEnd = at == icon.shapes.end();
        if (!isEnd && at->kind != Shape::Layer && at->kind != Shape::Icon) continue;
        // Paints the shapes gathered since the last layer or icon before a nested icon follows, so
        // the order of the file is the order of painting. The end of the list closes the last
        // group.
        DrawLayer(canvas, from, at, palette, outline);
        if (isEnd) return;
        from = at + 1;
        if (at->kind == Shape::Layer) continue;
        cairo_save(canvas.pen);
        cairo_transform(canvas.pen, &at->place);
        DrawShapes(canvas, Find(at->word), palette, outline / std::hypot(at->place.xx, at->place.yx));
        cairo_restore(canvas.pen);
    }
}

// Draws all contours of the layer below all forms, so that its parts join inside one thick line.
void IconBook::DrawLayer(Canvas& canvas, Shapes from, Shapes to, const Palette& palette, double outline) const {
    cairo_t* pen = canvas.pen;
    auto forEachRing = [&](auto draw) {
        for (auto shape = from; shape != to; shape++)
            for (const std::vector<Knot>& ring : shape->rings) {
                cairo_save(pen);
                cairo_transform(pen, &shape->place);
                draw(*shape, ring);
                cairo_restore(pen);
            }
    };
    Color ink = palette.Find("ink");
    // The contour is painted twice, first lowered and then in place, which thickens it at the
    // bottom.
    for (double drop : {outlineDrop, 0.}) {
        cairo_save(pen);
        cairo_translate(pen, 0, drop * outline);
        forEachRing([&](const Shape& shape, const std::vector<Knot>& ring) {
            if (!shape.HasContour()) return;
            Trace(pen, shape, ring);
            double width = outlineWidth * outline / std::hypot(shape.place.xx, shape.place.yx);
            // A stroke covers both sides of its path. At full size, a band of 3 gets a stroke of
            // 10, which leaves 3.5 of ink on either side.
            if (shape.kind == Shape::Band) return Stroke(pen, shape.number + width, ink);
            StrokeAndKeep(pen, width, ink);
            Fill(pen, ink);
        });
        cairo_restore(pen);
    }
    cairo_push_group(pen);  // clips paint and lines to the forms below them
    forEachRing([&](const Shape& shape, const std::vector<Knot>& ring) {
        Color color = palette.Find(shape.word);
        Trace(pen, shape, ring);
        // ATOP paints only where the group already has colour, so a form must come before the
        // paint on it. The restore after each ring resets the operator.
        if (shape.kind == Shape::Paint || shape.kind == Shape::Line) cairo_set_operator(pen, CAIRO_OPERATOR_ATOP);
        if (shape.IsStroke()) return Stroke(pen, shape.number, color);
        if (shape.kind == Shape::Flat || shape.kind == Shape::Paint)
            return Fill(pen, color.WithAlpha(color.a * float(shape.number)));
        if (shape.kind != Shape::Glow) return FillForm(canvas, color, {.depth = shape.number, .line = 1.2});
        // Stretches a unit circle to the box of the ring, so a glow is an oval whatever its
        // outline.
        double left, top, right, bottom;
        cairo_path_extents(pen, &left, &top, &right, &bottom);
        cairo_translate(pen, (left + right) / 2, (top + bottom) / 2);
        cairo_scale(pen, (right - left) / 2, (bottom - top) / 2);
        TraceCircle(pen, 0, 0, 1);
        float strength = color.a * float(shape.number);
        FillRadial(pen, 0, 0, 1,
                   {{0, color.WithAlpha(strength)}, {.5, color.WithAlpha(strength * .38f)}, {1, color.WithAlpha(0)}});
    });
    cairo_pop_group_to_source(pen);
    cairo_paint(pen);
}
