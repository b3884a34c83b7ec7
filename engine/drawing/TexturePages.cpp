#include "engine/drawing/TexturePages.hpp"

#include <algorithm>
#include <bit>
#include <deque>
#include <map>
#include <optional>
#include <set>

#include "engine/core/AtStart.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/drawing/DebugView.hpp"
#include "engine/drawing/Texture.hpp"

namespace {
// The used cells of a page, one bit for each.
class PageGrid {
public:
    static constexpr int cells = 64, cellSize = Texture::pageSize / cells;

    std::optional<Texture::Place> Find(const Texture& texture, int page) const {
        int wide = CellsFor(texture.Width()), high = CellsFor(texture.Height());
        for (int y = 0; y + high <= cells; y++) {
            uint64_t taken = 0;
            for (int row = y; row < y + high; row++) taken |= rows[size_t(row)];
            uint64_t starts = ~taken;  // starts of free ranges that are wide enough
            for (int i = 1; i < wide && starts; i++) starts &= ~taken >> i;
            if (starts) return Texture::Place{page, std::countr_zero(starts) * cellSize, y * cellSize};
        }
        return std::nullopt;
    }

    static int CellsOf(const Texture& texture) { return CellsFor(texture.Width()) * CellsFor(texture.Height()); }
    int FreeCells() const {
        int count = 0;
        for (uint64_t row : rows) count += std::popcount(~row);
        return count;
    }

    void Toggle(const Texture& texture) {
        const Texture::Place& place = texture.GetPlace();
        uint64_t mask = ~uint64_t(0) >> (cells - CellsFor(texture.Width())) << place.x / cellSize;
        for (int row = 0; row < CellsFor(texture.Height()); row++) rows[size_t(place.y / cellSize + row)] ^= mask;
    }

private:
    static int CellsFor(int pixels) { return (pixels + cellSize - 1) / cellSize; }
    std::array<uint64_t, cells> rows{};
};
}  // namespace

struct TexturePages::State {
    std::vector<PageGrid> pages;
    std::vector<const Texture*> placed, used;
    long frame = 1, sceneStart = 0;
    std::string scene;
    std::map<std::string, std::set<const Texture*>> drawn;  // textures of each scene when it was last shown

    // Textures to load in advance: `expected` for the beginning of a scene, `queue` while it runs.
    std::vector<const Texture*> expected;
    std::deque<const Texture*> queue;
    bool isIncomplete = false, wasIncomplete = false;  // whether the current frame lacks textures, and whether the last one did
};

TexturePages::State& TexturePages::Get() {
    static State& state = *new State;  // never freed, since textures are removed from it while the program ends
    return state;
}

AT_START(DebugView::ListNumber("texture pages", [] { return double(TexturePages::Count()); }));

int TexturePages::Count() { return int(Get().pages.size()); }

void TexturePages::Use(const Texture& texture) {
    State& state = Get();
    if (std::exchange(texture.lastUse, state.frame) != state.frame) state.used.push_back(&texture);
}

long TexturePages::FramesSinceUse(const Texture& texture) { return Get().frame - texture.lastUse; }
void TexturePages::MarkIncomplete() { Get().isIncomplete = true; }

void TexturePages::Prefetch(const Texture& texture) {
    if (!GraphicsCard::IsOpen() || texture.file.empty()) return;
    State& state = Get();
    if (Scenes::IsLoading()) {
        if (std::ranges::find(state.expected, &texture) == state.expected.end()) state.expected.push_back(&texture);
    } else if (texture.place.page >= 0) {
        texture.lastUse = std::max(texture.lastUse, state.sceneStart);  // keeps a texture that remains from the scene before
    } else if (!std::exchange(texture.isQueued, true)) {
        state.queue.push_back(&texture);
    }
}

bool TexturePages::IsLoading() {
    const State& state = Get();
    return !state.expected.empty() || !state.queue.empty() || std::ranges::any_of(state.placed, &Texture::IsStreaming);
}
bool TexturePages::HasAll() {
    const State& state = Get();
    // A new scene may run ticks before its first frame; until then `state.scene` is the old one.
    return waits || (state.scene == Scenes::Active() && !state.wasIncomplete);
}

void TexturePages::Forget(const Texture& texture) {
    State& state = Get();
    if (texture.place.page >= 0) Evict(texture);
    std::erase(state.used, &texture);
    for (auto& [scene, textures] : state.drawn) textures.erase(&texture);
    if (texture.isQueued) std::erase(state.queue, &texture);
    std::erase(state.expected, &texture);
}

void TexturePages::Evict(const Texture& texture) {
    State& state = Get();
    state.pages[size_t(texture.place.page)].Toggle(texture);
    std::erase(state.placed, &texture);
    texture.isMissed = (texture.IsLoaded() || texture.isMissed) && texture.lastUse == state.frame;
    texture.place = {};
    texture.uploadedRows = 0;
    texture.stream.reset();
}

void TexturePages::SetCount(int count) {
    State& state = Get();
    for (size_t i = state.placed.size(); i-- > 0;)
        if (state.placed[i]->place.page >= count) Evict(*state.placed[i]);
    GraphicsCard::SetPageCount(count);
    state.pages.resize(size_t(count));
}

// Finds room on the fullest page that has any, so that small textures do not split up every page.
std::optional<Texture::Place> TexturePages::FindRoom(const Texture& texture, int pageToAvoid) {
    const State& state = Get();
    std::optional<Texture::Place> found;
    int leastFree = 0;
    for (int i = 0; i < Count(); i++) {
        int free = state.pages[size_t(i)].FreeCells();
        if (i == pageToAvoid || (found && free >= leastFree)) continue;
        if (std::optional<Texture::Place> place = state.pages[size_t(i)].Find(texture, i)) {
            found = place;
            leastFree = free;
        }
    }
    return found;
}

void TexturePages::Put(const Texture& texture, const Texture::Place& place) {
    State& state = Get();
    texture.place = place;
    state.pages[size_t(place.page)].Toggle(texture);
    state.placed.push_back(&texture);
}

// Finds room on the existing pages, or on a new one, or by evicting textures last used before the given frame, oldest first.
bool TexturePages::TakeRoom(const Texture& texture, long evictsBefore) {
    State& state = Get();
    std::optional<Texture::Place> place = FindRoom(texture);
    if (!place && Count() < usualCount) {
        SetCount(Count() + 1);
        place = FindRoom(texture);
    }
    while (!place && !state.placed.empty()) {
        const Texture& oldest = **std::ranges::min_element(state.placed, {}, &Texture::lastUse);
        if (oldest.lastUse >= evictsBefore) break;
        int page = oldest.place.page;
        Evict(oldest);
        place = state.pages[size_t(page)].Find(texture, page);
    }
    if (place) Put(texture, *place);
    return place.has_value();
}

// Makes room by moving textures to other pages, first from the emptiest page. So they need not be loaded again, for which the
// frame would have to wait.
bool TexturePages::TakeRoomByMoving(const Texture& texture) {
    State& state = Get();
    int allFree = 0;
    std::vector<std::pair<int, int>> pages;  // each page's free cells, and its number
    for (int i = 0; i < Count(); i++) allFree += pages.emplace_back(state.pages[size_t(i)].FreeCells(), i).first;
    if (allFree < PageGrid::CellsOf(texture)) return false;
    std::ranges::sort(pages, std::greater());
    for (auto [free, page] : pages) {
        for (const Texture* each : std::vector(state.placed)) {
            std::optional<Texture::Place> place = each->place.page == page ? FindRoom(*each, page) : std::nullopt;
            if (!place) continue;
            const Texture::Place from = each->place;
            if (each->uploadedRows > 0)
                GraphicsCard::Copy(from.page, from.x, from.y, place->page, place->x, place->y, each->width, each->height);
            state.pages[size_t(page)].Toggle(*each);
            std::erase(state.placed, each);
            Put(*each, *place);
        }
        if (TakeRoom(texture, 0)) return true;
    }
    return false;
}

// Finds room for all textures of this frame. If that fails, evicts nearly all textures and places them again, although their
// files must then be decoded again. If this fails, too, adds pages.
void TexturePages::PlaceUsed() {
    State& state = Get();
    // Textures without a file, such as letters, come first, so that they share a page: the first frame of all shows nothing else,
    // and software renderers take long to clear a page.
    std::ranges::stable_sort(state.used, std::greater(),
                             [](const Texture* each) { return std::pair(each->file.empty(), each->width * each->height); });
    auto hasPlace = [&](const Texture* each) {
        return each->place.page >= 0 || TakeRoom(*each, state.frame) || TakeRoomByMoving(*each);
    };
    if (std::ranges::all_of(state.used, hasPlace)) return;
    for (size_t i = state.placed.size(); i-- > 0;)  // textures that fill most of a page stay
        if (state.placed[i]->width * state.placed[i]->height < Texture::pageSize * Texture::pageSize * 3 / 4)
            Evict(*state.placed[i]);
    while (!std::ranges::all_of(state.used, hasPlace)) SetCount(Count() + 1);
}

// Loads a few files at a time: first those missing in this frame, then those that will probably be drawn soon.
void TexturePages::StartLoading() {
    constexpr int most = 4;
    State& state = Get();
    auto load = [](const Texture& texture) {
        texture.stream = std::make_unique<TextureStream>(texture.file, texture.width, texture.height);
    };
    auto count = std::ranges::count_if(state.placed, &Texture::IsStreaming);
    for (const Texture* each : state.used)
        if (count < most && !each->IsLoaded() && !each->IsStreaming()) {
            load(*each);
            count++;
        }
    auto loadAhead = [&](const Texture& texture) {
        if (texture.file.empty() || texture.place.page >= 0 || !TakeRoom(texture, state.sceneStart)) return;
        texture.lastUse = state.sceneStart;  // kept during this scene, but evicted before textures already drawn
        load(texture);
        count++;
    };
    std::erase_if(state.expected, [&](const Texture* each) {
        if (count > 0) return false;
        loadAhead(*each);
        return !Scenes::IsLoading();
    });
    while (count == 0 && !state.queue.empty()) {
        const Texture& texture = *state.queue.front();
        state.queue.pop_front();
        texture.isQueued = false;
        loadAhead(texture);
    }
}

void TexturePages::UploadStrips(bool waits) {
    constexpr int pixelsPerFrame = 1 << 20;  // takes some milliseconds with a software renderer
    int pixels = 0;
    for (const Texture* each : Get().placed)
        while (each->IsStreaming() && (waits || pixels < pixelsPerFrame)) {
            int uploaded = each->UploadStrip(waits);
            if (!uploaded) break;
            pixels += uploaded;
        }
}

// Updates `lastUse` of the textures that the new scene will probably need, so that others are evicted first.
void TexturePages::BeginScene(const std::string& scene) {
    State& state = Get();
    state.scene = scene;
    state.sceneStart = state.frame++;
    for (const Texture* each : state.used) each->lastUse = state.frame;
    if (Count() > usualCount) SetCount(usualCount);
    std::ranges::copy(std::exchange(state.drawn[scene], {}), std::back_inserter(state.expected));
    for (const Texture* each : state.expected) each->lastUse = std::max(each->lastUse, state.sceneStart);
}

void TexturePages::FinishFrame() {
    State& state = Get();
    std::string scene = Scenes::Active();
    if (scene != state.scene) BeginScene(scene);
    PlaceUsed();
    for (const Texture* each : state.used)
        if (each->file.empty()) each->UploadWritten();
    auto isLacking = [](const Texture* each) { return !each->IsLoaded(); };
    auto isAwaited = [](const Texture* each) { return !each->IsLoaded() && (waits || each->isMissed); };
    do {
        StartLoading();
        UploadStrips(std::ranges::any_of(state.used, isAwaited));
    } while (std::ranges::any_of(state.used, isAwaited));
    state.wasIncomplete = std::exchange(state.isIncomplete, false) || std::ranges::any_of(state.used, isLacking);
    for (const Texture* each : state.used)
        if (std::exchange(each->isFaulty, false))
            Log::Error("{}: no picture of {} x {} pixels", each->file, each->width, each->height);
    state.drawn[scene].insert(state.used.begin(), state.used.end());
    state.used.clear();
    state.frame++;
}
