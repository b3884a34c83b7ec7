#include "engine/text/GlyphAtlas.hpp"

#include <algorithm>
#include <chrono>
#include <map>
#include <memory>
#include <vector>

#include "engine/core/World.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/text/Font.hpp"

namespace {
constexpr int pageSide = 512;  // in pixels; small, since a new page is uploaded as a whole
constexpr int margin = 2;      // unused pixels at a page's edges, where neighbouring textures may show through
constexpr size_t usualPages = 32;

struct Page {
    Texture texture{pageSide, pageSide, 1};
    int x = margin, y = margin, rowHeight = 0;  // where the next letter goes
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

using Time = std::chrono::steady_clock;
constexpr Time::duration mostPerFrame = std::chrono::milliseconds(4);
Time::duration spent;  // time spent on rendering letters in this frame
const bool isListed = World::On(World::BeforeDraw, [] { spent = {}; });

// Adds a page. If there are many, it replaces the one that was not drawn for the longest time, except pages of the last frame,
// since their texts will be drawn again.
void AddPage() {
    auto age = [](const auto& page) { return TexturePages::FramesSinceUse(page->texture); };
    auto oldest = std::ranges::max_element(pages, {}, age);
    if (pages.size() >= usualPages && age(*oldest) > 1) {
        std::erase_if(entries, [&](const auto& each) { return each.second.page == &(*oldest)->texture; });
        pages.erase(oldest);
        generation++;
    }
    pages.push_back(std::make_unique<Page>());
}

// Finds room for a letter, with a transparent pixel all around it.
Page& MakeRoom(int width, int height) {
    if (pages.empty()) AddPage();
    Page* page = pages.back().get();
    if (page->x + width > pageSide - margin) {
        page->x = margin;
        page->y += page->rowHeight;
        page->rowHeight = 0;
    }
    if (page->y + height > pageSide - margin) {
        AddPage();
        page = pages.back().get();
    }
    page->rowHeight = std::max(page->rowHeight, height);
    return *page;
}

GlyphAtlas::Entry Render(const Font& font, unsigned glyph, int size, float outline) {
    Font::Picture picture = font.Paint(glyph, float(size), outline);
    int width = picture.width + 2, height = picture.height + 2;
    if (picture.pixels.empty() || std::max(width, height) > pageSide - 2 * margin) return {};
    Page& page = MakeRoom(width, height);

    std::vector<unsigned char> opacity(size_t(width * height));
    for (int y = 0; y < picture.height; y++)
        std::copy_n(&picture.pixels[size_t(y * picture.width)], picture.width, &opacity[size_t((y + 1) * width + 1)]);
    page.texture.Write(page.x, page.y, width, height, opacity.data());
    Rect area{float(page.x), float(page.y), float(width), float(height)};
    page.x += width;
    return {&page.texture, area, {float(picture.left - 1), float(picture.top + 1)}};
}
}  // namespace

int GlyphAtlas::Generation() { return generation; }

const GlyphAtlas::Entry* GlyphAtlas::Find(const Font& font, unsigned glyph, int size, float outline) {
    Key key{&font, glyph, size, outline};
    auto found = entries.find(key);
    if (found == entries.end()) {
        if (spent >= mostPerFrame && !TexturePages::waits) {
            TexturePages::MarkIncomplete();
            return nullptr;
        }
        Time::time_point begin = Time::now();
        found = entries.emplace(key, Render(font, glyph, size, outline)).first;
        spent += Time::now() - begin;
    }
    if (found->second.page) TexturePages::Use(*found->second.page);  // keeps the page from being replaced in this frame
    return &found->second;
}
