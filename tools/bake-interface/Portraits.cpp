/*
 * Composes a unit's portrait from the parts of its figure, posed as at the start of its idle
 * animation. Bust picks and paints the parts, and its frame around the head gives the square
 * window that Portraits::Draw maps onto the box. Draw builds a Bust twice: a coarse one to measure
 * the window, then one at the resolution the box needs. The silhouettes go down first as a wide
 * contour, then the figure itself on top.
 */
#include "tools/bake-interface/Portraits.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "tools/art/FigureReader.hpp"
#include "tools/art/Motion.hpp"
#include "tools/art/PartPainter.hpp"

static constexpr std::string_view prefix = "Portrait";
static constexpr float contour = .02f;  // width of a second contour around the figure's own, relative to the box

// Cuts the unit out of the picture's name: "PortraitZedivi/costume/skin_20000" gives "Zedivi".
// Without a slash the count is far too large, and substr stops at the end of the name.
static std::string UnitOf(const std::string& picture) { return picture.substr(prefix.size(), picture.find('/') - prefix.size()); }

// The prefix is tested first because UnitOf throws on a name shorter than the prefix. A skin is
// not checked, only the unit's own file.
bool Portraits::Has(const std::string& picture) const {
    return picture.starts_with(prefix) && std::filesystem::exists(folder + UnitOf(picture) + ".unit");
}

void Portraits::CollectFiles(const std::string& picture, std::set<std::string>& files) const {
    for (const std::string& file : FigureReader::FilesOf(folder, UnitOf(picture))) files.insert(file);
}

namespace {
struct Piece {
    PartPicture picture;
    Transform place;
    int layer;
};

// The parts of a figure that its portrait shows: the head and what is around the neck, but not the hands.
class Bust {
public:
    // Needs the point "head" and the animation "idle", and ends the program without them. If
    // several points are called "head", the last one decides which part is the head.
    Bust(const Figure& figure, float texels) : figure(figure), texels(texels) {
        for (const Point& point : figure.points)
            if (point.name == "head") head = point.part;
        if (head.empty() || !figure.animations.contains("idle")) {
            std::fprintf(stderr, "%s.unit: a portrait needs 'point head' and the animation 'idle'\n", figure.name.c_str());
            std::exit(1);
        }
        Stance stance = Motion(figure, figure.animations.at("idle")).At(0);
        std::vector<size_t> shown;
        for (size_t i = 0; i < figure.parts.size(); i++)
            if (IsShown(figure.parts[i])) shown.push_back(i);
        // Draw(pen) relies on pieces of equal layer standing next to each other. The sort is
        // stable, so parts within a layer keep the figure's order.
        std::ranges::stable_sort(shown, {}, [&](size_t i) { return figure.parts[i].layer; });
        PartPainter painter(figure, texels);
        for (size_t i : shown) {
            const Part& part = figure.parts[i];
            pieces.push_back({painter.Draw(part, ""), stance.places[i], part.layer});
            // What hangs on the head at layer 0 or below, other than the head itself, is drawn but
            // does not widen the window.
            if (figure.HangsOn(part.name, head) && (part.layer > 0 || part.name == head)) Frame(pieces.back(), part.name == head);
        }
    }

    // Returns the square that the portrait shows, in hundredths of a metre. The chin is slightly above its lower edge. The tips
    // of tall hoods are cut off, since the face below them would be small.
    Rect Window() const {
        // The height from top to chin should fill 80% of the side, with the side kept between .9
        // and 1.8 times the width. With a width of 30 and a height of 40 the side is 50. A hood 60
        // high would ask for 75 but gets 54, so its tip lies above the window.
        float wide = right - left, side = std::max(std::min((chin - top) / .8f, wide * 1.8f), wide * .9f);
        // Halfway between the middle of the frame and the middle of the face, so that something
        // sticking out on one side shifts the face only partly: from -20 to 40 with the face at 0
        // gives 5.
        float middle = (left + right + 2 * face) / 4;
        return {middle - side / 2, chin - side * .82f, side, side};
    }

    void DrawSilhouette(cairo_t* pen) const {
        for (const Piece& piece : pieces) Draw(pen, piece, piece.picture.silhouette, true);
    }

    // All silhouettes of a layer are drawn before all fills, so that joints show no seam.
    void Draw(cairo_t* pen) const {
        for (auto from = pieces.begin(); from != pieces.end();) {
            auto to = std::find_if(from, pieces.end(), [&](const Piece& piece) { return piece.layer != from->layer; });
            for (auto piece = from; piece != to; piece++) Draw(pen, *piece, piece->picture.silhouette, true);
            for (auto piece = from; piece != to; piece++) Draw(pen, *piece, piece->picture.fill, false);
            from = to;
        }
    }

private:
    // Leaves out hidden parts and those with an empty default look. Of an arm only the part itself
    // stays, not what hangs on it, and nothing that hangs on a thigh is shown. The first matching
    // limb in the order of the parts decides.
    bool IsShown(const Part& part) const {
        if (part.isHidden || part.looks.empty() || part.looks.at("").empty()) return false;
        if (figure.HangsOn(part.name, head)) return true;
        for (const Part& limb : figure.parts) {
            bool isArm = limb.name.starts_with("arm");
            if ((isArm || limb.name.starts_with("thigh")) && figure.HangsOn(part.name, limb.name))
                return isArm && part.name == limb.name;
        }
        // The rest of the body counts by layer: with the head on layer 3, parts on layers 0 to 5
        // are shown.
        return part.layer >= 0 && part.layer <= figure.At(head).layer + 2;
    }

    // Widens the frame by the four corners of the painted picture, turned and moved as in the
    // pose. Y grows downwards, so the chin is the lowest corner of the head part alone, whatever
    // hangs below it.
    void Frame(const Piece& piece, bool isFace) {
        const PartPicture& picture = piece.picture;
        float low = -1e9, least = 1e9, most = -1e9;
        for (auto [x, y] : {std::pair(0, 0), {1, 0}, {0, 1}, {1, 1}}) {
            Vector2 pixel(float(x * picture.fill.width), float(y * picture.fill.height));
            Vector2 corner = piece.place * ((pixel - picture.pivot) * (1 / texels));
            least = std::min(least, corner.x);
            most = std::max(most, corner.x);
            top = std::min(top, corner.y);
            low = std::max(low, corner.y);
        }
        left = std::min(left, least);
        right = std::max(right, most);
        if (isFace) {
            chin = low;
            face = (least + most) / 2;
        }
    }

    // The picture must be the silhouette or the fill of this same piece, as both are placed by the
    // piece's pivot. Cairo applies the last transformation first: pivot to the origin, pixels to
    // figure units, then the pose.
    void Draw(cairo_t* pen, const Piece& piece, const Canvas& picture, bool isInk) const {
        cairo_save(pen);
        const Transform& place = piece.place;
        cairo_matrix_t matrix{place.xx, place.xy, place.yx, place.yy, place.origin.x, place.origin.y};
        cairo_transform(pen, &matrix);
        cairo_scale(pen, 1 / texels, 1 / texels);
        cairo_translate(pen, -piece.picture.pivot.x, -piece.picture.pivot.y);
        if (isInk) {
            SetColor(pen, Hex("170d26"));
            cairo_mask_surface(pen, picture.surface, 0, 0);
        } else {
            cairo_set_source_surface(pen, picture.surface, 0, 0);
            cairo_paint(pen);
        }
        cairo_restore(pen);
    }

    const Figure& figure;
    float texels;
    std::string head;
    std::vector<Piece> pieces;
    // The limits start reversed, so that the first framed piece replaces them.
    float left = 1e9, right = -1e9, top = 1e9, chin = 0, face = 0;
};
}

void Portraits::Draw(Canvas& canvas, const std::string& picture, const Rect& box) const {
    size_t slash = picture.find('/');
    Figure figure = FigureReader::Read(folder, UnitOf(picture), slash == picture.npos ? "" : picture.substr(slash + 1));
    // For a box 148 wide and a window 40 wide this gives 1.3 * 148 / 40 = 4.81 pixels per unit,
    // somewhat finer than the box needs.
    float texels = 1.3f * box.width / Bust(figure, .25f).Window().width;  // a first, small drawing tells how large the bust is
    Bust bust(figure, texels);
    Rect window = bust.Window();
    cairo_t* pen = canvas.pen;
    cairo_save(pen);
    // Must come before the transformations below, as it is in canvas coordinates. The top and
    // sides stay open, so a caller that wants them cut has to clip, as DrawSheet does.
    cairo_rectangle(pen, -1e4, -1e4, 2e4, box.y + box.height + 1e4);  // clips the shoulders at the lower edge of the box
    cairo_clip(pen);
    cairo_translate(pen, box.x, box.y);
    cairo_scale(pen, box.width / window.width, box.height / window.height);
    cairo_translate(pen, -window.x, -window.y);
    cairo_push_group(pen);
    bust.DrawSilhouette(pen);
    cairo_pattern_t* silhouette = cairo_pop_group(pen);
    // Stamps the joined silhouette in a circle, every 22.5 degrees. In a box 148 wide the shift is
    // .02 * 148, about 3 pixels. The translation has to precede cairo_set_source, which fixes the
    // pattern to the coordinates valid at that moment.
    for (int i = 0; i < 16; i++) {
        cairo_save(pen);
        cairo_translate(pen, std::cos(i * M_PI / 8) * contour * window.width, std::sin(i * M_PI / 8) * contour * window.width);
        cairo_set_source(pen, silhouette);
        cairo_paint(pen);
        cairo_restore(pen);
    }
    cairo_pattern_destroy(silhouette);
    bust.Draw(pen);
    cairo_restore(pen);
}

// Figures without a head are left off the sheet. One with a head also needs "idle", or Bust ends
// the program.
static bool HasHead(const Figure& figure) { return std::ranges::count(figure.points, "head", &Point::name) > 0; }

Canvas Portraits::DrawSheet() const {
    constexpr int side = 200, columns = 7;
    std::vector<std::string> units;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".unit" && HasHead(FigureReader::Read(folder, file.path().stem(), "")))
            units.push_back(file.path().stem());
    // The directory is listed in no particular order.
    std::ranges::sort(units);
    // Rounds the rows up: 15 units take (15 + 6) / 7 = 3 rows.
    Canvas sheet(columns * side, (int(units.size()) + columns - 1) / columns * side);
    SetColor(sheet.pen, Hex("5c5c8a"));
    cairo_paint(sheet.pen);
    for (size_t i = 0; i < units.size(); i++) {
        float x = float(i % columns * side), y = float(i / columns * side);
        cairo_save(sheet.pen);
        cairo_rectangle(sheet.pen, x, y, side, side);
        cairo_clip(sheet.pen);
        // Each unit appears large and, in the lower right corner, at 40 pixels, to show whether it
        // still reads when small.
        Draw(sheet, std::string(prefix) + units[i], {x + 4, y + 4, side - 52, side - 52});
        Draw(sheet, std::string(prefix) + units[i], {x + side - 46, y + side - 46, 40, 40});
        DrawLabel(sheet.pen, x + 6, y + side - 8, 12, units[i]);
        cairo_restore(sheet.pen);
    }
    return sheet;
}
