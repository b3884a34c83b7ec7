/*
 * Collects pictures, then packs them into texture pages and writes each page as a PNG with an
 * atlas file that lists its sprites. Insert copies a picture and links it to an equal one already
 * present, Arrange finds places for those still waiting, and WritePage draws what lies on one
 * page. A picture belongs to the batch of the scale that was current when it was added, and
 * batches do not share pages. Picture::page and Picture::same carry the state between these steps.
 */
#include "tools/art/AtlasPacker.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <functional>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"

static constexpr int padding = 2;  // pixels between pictures, which keep them from bleeding into each other

static bool IsSame(const Canvas& a, const Canvas& b) {
    if (a.width != b.width || a.height != b.height) return false;
    // Compares row by row, as rows may be followed by unused bytes up to the stride.
    for (int y = 0; y < a.height; y++)
        if (std::memcmp(a.Pixels() + size_t(y) * a.Stride(), b.Pixels() + size_t(y) * b.Stride(), size_t(a.width) * 4))
            return false;
    return true;
}

bool TouchesFrame(const Canvas& picture) {
    // Byte 3 of a pixel is its alpha here. Faint pixels up to 60 do not count as touching.
    auto isSeen = [&](int x, int y) { return picture.Pixels()[size_t(y) * picture.Stride() + x * 4 + 3] > 60; };
    for (int x = 0; x < picture.width; x++)
        if (isSeen(x, 0) || isSeen(x, picture.height - 1)) return true;
    for (int y = 0; y < picture.height; y++)
        if (isSeen(0, y) || isSeen(picture.width - 1, y)) return true;
    return false;
}

// Copies the given part into a canvas of its own. The pivot is moved along: with a part at (10,
// 20), a pivot of (50, 60) becomes (40, 40). A picture too large even for the greatest page ends
// the program, since Write could never place it.
void AtlasPacker::Insert(const std::string& name, const Canvas& picture, const Rect& part, Vector2 pivot,
                         std::vector<float> border) {
    Picture added{name, Canvas(int(part.width), int(part.height)), pivot - Vector2(part.x, part.y), std::move(border)};
    if (std::max(added.canvas.width, added.canvas.height) + 2 * padding > greatestSide) {
        std::fprintf(stderr, "%s: %d x %d pixels are too many for a texture\n", name.c_str(), added.canvas.width,
                     added.canvas.height);
        std::exit(1);
    }
    cairo_set_source_surface(added.canvas.pen, picture.surface, -part.x, -part.y);
    cairo_paint(added.canvas.pen);
    // The latest scale is the current batch, so there must be at least one scale by now.
    added.batch = scales.size() - 1;
    for (size_t i = 0; i < pictures.size() && added.same < 0; i++)
        if (pictures[i].same < 0 && pictures[i].batch == added.batch && IsSame(pictures[i].canvas, added.canvas))
            added.same = int(i);
    pictures.push_back(std::move(added));
}

void AtlasPacker::Add(const std::string& name, const Canvas& picture, Vector2 pivot, std::vector<float> border) {
    Insert(name, picture, {0, 0, float(picture.width), float(picture.height)}, pivot, std::move(border));
}

// Returns false and adds nothing if the picture is fully transparent. The pivot is given in
// coordinates of the untrimmed picture; Insert shifts it.
bool AtlasPacker::AddTrimmed(const std::string& name, const Canvas& picture, Vector2 pivot) {
    if (TouchesFrame(picture)) std::fprintf(stderr, "%s is cut off at its frame\n", name.c_str());
    // The bounds start inside out, so the first visible pixel sets all four, and right stays -1 if
    // there is none.
    int left = picture.width, top = picture.height, right = -1, bottom = -1;
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++) {
            if (!picture.Pixels()[size_t(y) * picture.Stride() + x * 4 + 3]) continue;
            left = std::min(left, x);
            right = std::max(right, x);
            top = std::min(top, y);
            bottom = std::max(bottom, y);
        }
    if (right < 0) return false;
    // Keeps one transparent pixel around the picture, so that it has smooth edges when it is rotated.
    left = std::max(0, left - 1);
    // With visible columns 10 to 20 in a wide enough picture, left becomes 9 and right 21, which
    // makes 13 columns. At the picture's edge there is no room for the extra pixel, so the bounds
    // are clamped.
    top = std::max(0, top - 1);
    right = std::min(picture.width - 1, right + 1);
    bottom = std::min(picture.height - 1, bottom + 1);
    Insert(name, picture, {float(left), float(top), float(right - left + 1), float(bottom - top + 1)}, pivot, {});
    return true;
}

// Places the pictures on a page, each as high up as it fits, and chooses the page width that wastes the least room. Pictures
// that do not fit keep page -1.
AtlasPacker::Page AtlasPacker::Arrange(std::vector<int> order, int page) {
    int side = usualSide;
    // A single picture too large for the usual side raises the limit for the whole page.
    for (int i : order)
        if (std::max(pictures[i].canvas.width, pictures[i].canvas.height) + 2 * padding > usualSide) side = greatestSide;
    struct Place {
        int x, y;
    };
    Page best;
    std::vector<Place> bestPlaces;
    long bestPlaced = -1;
    auto highestFirst = [&](int i) { return pictures[i].canvas.height; };
    auto largestFirst = [&](int i) { return pictures[i].canvas.height * pictures[i].canvas.width; };
    // Tries both orders with each width, since neither order is best for all sets of pictures.
    for (bool isByHeight : {true, false}) {
        if (isByHeight) std::ranges::stable_sort(order, std::greater(), highestFirst);
        else std::ranges::stable_sort(order, std::greater(), largestFirst);
        for (int width = 128; width <= side; width += 32) {
            std::vector<int> skyline(width);  // lower edge of the pictures in each column of pixels
            std::vector<Place> places(pictures.size(), {-1, -1});
            long placed = 0;
            int height = 0;
            for (int i : order) {
                const Canvas& canvas = pictures[i].canvas;
                int wide = canvas.width + 2 * padding, high = canvas.height + 2 * padding;
                // Starts one below the lowest place that still fits, so only real fits beat it.
                // With side 1024 and high 100 it is 925; a place at 924 ends exactly at 1024.
                Place place{-1, side - high + 1};
                for (int x = 0; x + wide <= width;) {
                    // The picture rests on the lowest-reaching neighbour in its columns. The
                    // strict comparison below keeps the leftmost of equally high places.
                    auto highest = std::max_element(skyline.begin() + x, skyline.begin() + x + wide);
                    if (*highest < place.y) place = {x, *highest};
                    // Skip positions at which the skyline changes at neither end: the picture fits no higher there.
                    int next = x + 1;
                    while (next + wide <= width && skyline[next] == skyline[next - 1] &&
                           skyline[next + wide - 1] == skyline[next + wide - 2])
                        next++;
                    x = next;
                }
                // A picture without a place is skipped, while smaller ones after it may still fit.
                if (place.x < 0) continue;
                std::fill(skyline.begin() + place.x, skyline.begin() + place.x + wide, place.y + high);
                height = std::max(height, place.y + high);
                places[i] = place;
                placed += long(wide) * high;
            }
            // Rounds up to a multiple of 4: 130 becomes 132.
            height = (height + 3) / 4 * 4;
            // The engine packs textures into larger ones, where long, thin ones waste room. So they cost more than their area.
            auto costOf = [](long wide, long high) { return (wide + 32) * (high + 32); };
            bool isSmaller = costOf(width, height) < costOf(best.width, best.height);
            // Placing more comes first; cost decides only between layouts that place the same
            // area.
            if (placed > bestPlaced || (placed == bestPlaced && isSmaller)) {
                best = {width, height};
                bestPlaces = std::move(places);
                bestPlaced = placed;
            }
        }
    }
    // Only the winning layout is written to the pictures. The stored position is that of the
    // picture itself, inside its padding.
    for (int i : order)
        if (bestPlaces[i].x >= 0) {
            Picture& picture = pictures[i];
            picture.page = page;
            picture.x = bestPlaces[i].x + padding;
            picture.y = bestPlaces[i].y + padding;
        }
    return best;
}

void AtlasPacker::WritePage(const std::string& base, int page, const Page& size, float scale) const {
    Canvas texture(size.width, size.height);
    AtlasData atlas;
    atlas.width = size.width;
    atlas.height = size.height;
    atlas.scale = scale;
    for (const Picture& picture : pictures) {
        // A duplicate takes its place from the original but keeps its own name, pivot and border.
        // It gets a sprite entry and is not drawn again.
        const Picture& shown = picture.same < 0 ? picture : pictures[picture.same];
        if (shown.page != page) continue;
        const Canvas& canvas = shown.canvas;
        atlas.sprites.push_back({picture.name,
                                 {float(shown.x), float(shown.y), float(canvas.width), float(canvas.height)},
                                 picture.pivot,
                                 picture.border});
        if (picture.same >= 0) continue;
        // Repeats the edge pixels in the padding, so that tiles join without a seam.
        cairo_set_source_surface(texture.pen, canvas.surface, shown.x, shown.y);
        cairo_pattern_set_extend(cairo_get_source(texture.pen), CAIRO_EXTEND_PAD);
        cairo_pattern_set_filter(cairo_get_source(texture.pen), CAIRO_FILTER_NEAREST);
        cairo_rectangle(texture.pen, shown.x - padding, shown.y - padding, canvas.width + 2 * padding,
                        canvas.height + 2 * padding);
        cairo_fill(texture.pen);
    }
    texture.Save(base + ".png");
    if (!WriteFile(base + ".atlas", ToJson(atlas))) std::exit(1);
}

// Writes all batches and returns the number of pages. Page 0 is named like the base, the next ones
// base_1, base_2 and so on, counted on across batches.
int AtlasPacker::Write(const std::string& base) {
    auto nameOf = [&](int page) { return page ? base + "_" + std::to_string(page) : base; };
    int page = 0;
    for (size_t batch = 0; batch < scales.size(); batch++) {
        std::vector<int> order;
        for (size_t i = 0; i < pictures.size(); i++)
            if (pictures[i].same < 0 && pictures[i].batch == batch) order.push_back(int(i));
        std::ranges::stable_sort(order, std::greater(), [&](int i) { return pictures[i].canvas.height; });
        // Each round takes the placed pictures out of the order and leaves the rest to the next
        // page. It ends only because every round places something, which rests on the size limit
        // in Insert.
        for (; !order.empty(); page++) {
            WritePage(nameOf(page), page, Arrange(order, page), scales[batch]);
            std::erase_if(order, [&](int i) { return pictures[i].page >= 0; });
        }
    }
    if (page == 0) WritePage(nameOf(page++), 0, {4, 4}, scales[0]);  // the game expects a file even without pictures
    // Removes pages of an earlier, larger atlas: the game would still find sprites there.
    for (int old = page; std::filesystem::remove(nameOf(old) + ".atlas"); old++) std::filesystem::remove(nameOf(old) + ".png");
    return page;
}
