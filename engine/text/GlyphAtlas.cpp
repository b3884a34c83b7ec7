#include "engine/text/GlyphAtlas.hpp"

#include <algorithm>
#include <map>
#include <memory>
#include <vector>

#include "engine/core/World.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/text/Font.hpp"

namespace {
constexpr int pageSide = 1024;
constexpr size_t mostPages = 8;

struct Page {
    Texture texture{pageSide, pageSide, 1};
    int x = 0, y = 0, rowHeight = 0;  // place for the next letter
};
struct Key {
    const Font* font;
    unsigned glyph;
    int size;
    float outline;
    auto operator<=>(const Key&) const = default;
};
std::vector<std::unique_ptr<Page>> pages;
std::map<Key, GlyphAtlas::Entry> entries;
int generation = 1;

// Finds room for a letter, with a transparent pixel all around it.
Page& MakeRoom(int width, int height) {
    Page* page = pages.empty() ? nullptr : pages.back().get();
    if (page && page->x + width > pageSide) {
        page->x = 0;
        page->y += page->rowHeight;
        page->rowHeight = 0;
    }
    if (!page || page->y + height > pageSide) page = pages.emplace_back(std::make_unique<Page>()).get();
    page->rowHeight = std::max(page->rowHeight, height);
    return *page;
}

// Only called between two frames, when nothing refers to the pages.
void BeginAnewWhenFull() {
    if (pages.size() <= mostPages) return;
    entries.clear();
    pages.clear();
    generation++;
}
const bool isListed = World::On(World::BeforeDraw, BeginAnewWhenFull);
}  // namespace

int GlyphAtlas::Generation() { return generation; }

const GlyphAtlas::Entry& GlyphAtlas::Find(const Font& font, unsigned glyph, int size, float outline) {
    auto [found, isNew] = entries.emplace(Key{&font, glyph, size, outline}, Entry());
    Entry& entry = found->second;
    if (!isNew) return entry;
    Font::Picture picture = font.Paint(glyph, float(size), outline);
    int width = picture.width + 2, height = picture.height + 2;
    if (picture.pixels.empty() || width > pageSide || height > pageSide) return entry;
    Page& page = MakeRoom(width, height);

    std::vector<unsigned char> opacity(size_t(width * height));
    for (int y = 0; y < picture.height; y++)
        std::copy_n(&picture.pixels[size_t(y * picture.width)], picture.width, &opacity[size_t((y + 1) * width + 1)]);
    page.texture.Write(page.x, page.y, width, height, opacity.data());
    entry = {&page.texture,
             {float(page.x), float(page.y), float(width), float(height)},
             {float(picture.left - 1), float(picture.top + 1)}};
    page.x += width;
    return entry;
}
