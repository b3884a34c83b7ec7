#include "engine/drawing/Texture.hpp"

#include <cstring>

#include "engine/core/AtStart.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/DebugView.hpp"

constexpr int restingPictures = 600;  // undrawn for so long, a texture gives way to others

static std::vector<const Texture*>& BeingRead() {
    static auto& all = *new std::vector<const Texture*>;  // never freed: textures leave it while the program ends
    return all;
}

struct TexturePage {
    struct Room {
        int x, y, width, height;
    };
    int number;
    std::vector<Room> free{{0, 0, Texture::pageSize, Texture::pageSize}};
    std::vector<const Texture*> users = {};

    static std::vector<TexturePage>& All() {
        static auto& all = *new std::vector<TexturePage>;  // never freed: textures leave it while the program ends
        return all;
    }

    // The room that is left over least, cut so that the larger rest stays whole.
    bool Take(const Texture& texture) {
        int width = (texture.width + 3) & ~3, height = (texture.height + 3) & ~3;  // so that smaller levels fit as well
        Room* best = nullptr;
        auto rest = [&](const Room& room) { return std::min(room.width - width, room.height - height); };
        for (Room& room : free)
            if (rest(room) >= 0 && (!best || rest(room) < rest(*best))) best = &room;
        if (!best) return false;
        Room room = *best;
        free.erase(free.begin() + (best - free.data()));
        bool isRightWhole = room.width - width > room.height - height;
        Room right{room.x + width, room.y, room.width - width, isRightWhole ? room.height : height};
        Room below{room.x, room.y + height, isRightWhole ? width : room.width, room.height - height};
        for (const Room& each : {right, below})
            if (each.width > 0 && each.height > 0) free.push_back(each);
        users.push_back(&texture);
        texture.place = {number, room.x, room.y};
        return true;
    }

    void Leave(const Texture& texture) {
        std::erase(users, &texture);
        free.push_back({texture.place.x, texture.place.y, (texture.width + 3) & ~3, (texture.height + 3) & ~3});
        texture.place = {};
        if (users.empty()) free = {{0, 0, Texture::pageSize, Texture::pageSize}};
    }

    void ClearIfResting(int picture) {
        for (const Texture* each : users)
            if (each->lastUse + restingPictures > picture) return;
        while (!users.empty()) Leave(*users.back());
    }

    static void FindFor(const Texture& texture, int picture) {
        auto isTaken = [&](TexturePage& page) { return page.Take(texture); };
        if (std::any_of(All().begin(), All().end(), isTaken)) return;
        if (int(All().size()) >= Texture::usualPages)
            for (TexturePage& page : All()) page.ClearIfResting(picture);
        if (std::any_of(All().begin(), All().end(), isTaken)) return;
        // Room for all that is about to come, and a quarter for gaps, as what there is moves over each time.
        long awaited = 0;
        for (const Texture* each : BeingRead()) awaited += long(each->width) * each->height;
        int first = int(All().size()), more = int(awaited * 5 / 4 / (Texture::pageSize * Texture::pageSize)) + 1;
        int count = first + std::max({2, first / 4, more});
        GraphicsCard::SetPageCount(count);
        for (int i = first; i < count; i++) All().push_back({i});
        All()[size_t(first)].Take(texture);
    }
};

AT_START(DebugView::ListNumber("texture pages", [] { return double(TexturePage::All().size()); }));

Texture::Texture(int width, int height) : width(width), height(height), written(width, height) {}
Texture::Texture(std::string pngFile, int width, int height) : file(std::move(pngFile)), width(width), height(height) {
    if (GraphicsCard::IsOpen()) Read();
}
Texture::~Texture() {
    std::erase(BeingRead(), this);
    if (place.page >= 0) TexturePage::All()[size_t(place.page)].Leave(*this);
}

// c * a / 255 for two channels at once, rounded.
static uint32_t Multiply(uint32_t two, uint32_t alpha) {
    uint32_t product = two * alpha + 0x00800080;
    return (product + (product >> 8 & 0x00FF00FF)) >> 8 & 0x00FF00FF;
}
static void MultiplyByOpacity(uint8_t* pixels, size_t count) {
    for (size_t i = 0; i < count; i++) {
        uint32_t pixel;
        std::memcpy(&pixel, pixels + i * 4, 4);
        uint32_t alpha = pixel >> 24;
        pixel = Multiply(pixel & 0x00FF00FF, alpha) | Multiply((pixel >> 8 & 0xFF) | 0x00FF0000, alpha) << 8;
        std::memcpy(pixels + i * 4, &pixel, 4);
    }
}

void Texture::Write(int x, int y, int partWidth, int partHeight, const uint8_t* pixels) {
    for (int row = 0; row < partHeight; row++) {
        uint8_t* to = &written.pixels[size_t((y + row) * width + x) * 4];
        std::memcpy(to, pixels + size_t(row * partWidth) * 4, size_t(partWidth) * 4);
        MultiplyByOpacity(to, size_t(partWidth));
    }
    if (writtenTop == writtenBottom) {
        writtenTop = y;
        writtenBottom = y + partHeight;
    }
    writtenTop = std::min(writtenTop, y);
    writtenBottom = std::max(writtenBottom, y + partHeight);
}

Texture::Levels Texture::MakeLevels(Picture picture) {
    Levels levels{std::move(picture)};
    for (size_t i = 1; i < levels.size(); i++) levels[i] = levels[i - 1].Halved();
    return levels;
}

// Beside the game, since a large one takes as long as several pictures.
void Texture::Read() const {
    BeingRead().push_back(this);
    reading = std::async(std::launch::async, [file = file] {
        std::optional<std::string> bytes = Content::Read(file);
        std::optional<Picture> picture = bytes ? Picture::FromPng(*bytes) : std::nullopt;
        if (!picture) return Levels();
        MultiplyByOpacity(picture->pixels.data(), picture->pixels.size() / 4);
        return MakeLevels(std::move(*picture));
    });
}

void Texture::Upload(int top, const Levels& rows) const {
    for (int level = 0; level < GraphicsCard::levels; level++)
        GraphicsCard::Upload(place.page, level, place.x >> level, (place.y + top) >> level, rows[size_t(level)]);
}

void Texture::UploadWritten() const {
    int top = writtenTop & ~3, bottom = std::min(height, (writtenBottom + 3) & ~3);
    Picture rows(width, bottom - top);
    std::memcpy(rows.pixels.data(), &written.pixels[size_t(top * width) * 4], rows.pixels.size());
    Upload(top, MakeLevels(std::move(rows)));
    writtenTop = writtenBottom = 0;
}

const Texture::Place& Texture::Use(int picture) const {
    lastUse = picture;
    if (place.page >= 0) return place;
    TexturePage::FindFor(*this, picture);
    writtenTop = 0;
    writtenBottom = written.height;
    if (file.empty()) return place;
    if (!reading.valid()) Read();
    if (IsSound()) Upload(0, reading.get());
    else {
        Log::Error("{}: no picture of {} x {} pixels", file, width, height);
        Upload(0, MakeLevels(Picture(width, height)));
    }
    reading = {};
    std::erase(BeingRead(), this);
    return place;
}

bool Texture::IsSound() const { return reading.get()[0].width == width && reading.get()[0].height == height; }

// One that has been read goes along with each picture: it would take up memory here, and time when it is first drawn.
void Texture::UploadNews(int picture) {
    for (TexturePage& page : TexturePage::All())
        for (const Texture* each : page.users)
            if (each->writtenBottom > each->writtenTop) each->UploadWritten();
    for (const Texture* each : BeingRead()) {
        if (each->reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) continue;
        if (each->IsSound()) each->Use(picture);
        else std::erase(BeingRead(), each);  // a fault when it is drawn
        return;
    }
}
