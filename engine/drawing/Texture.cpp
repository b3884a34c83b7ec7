#include "engine/drawing/Texture.hpp"

#include <cstring>

#include "engine/core/AtStart.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/TexturePages.hpp"

Texture::Texture(int width, int height) : width(width), height(height), written(width, height) {}
Texture::Texture(std::string pngFile, int width, int height) : file(std::move(pngFile)), width(width), height(height) {}
Texture::~Texture() { TexturePages::Forget(*this); }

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

Texture::Levels Texture::Decode(const std::string& file) {
    std::optional<Picture> picture = Picture::FromPng(Content::Read(file).value_or(""));
    if (!picture) return {};
    MultiplyByOpacity(picture->pixels.data(), picture->pixels.size() / 4);
    return MakeLevels(std::move(*picture));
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

void Texture::UploadFile(const Levels& levels) const {
    isUploaded = true;
    if (Fits(levels)) return Upload(0, levels);
    Log::Error("{}: no picture of {} x {} pixels", file, width, height);
    Upload(0, MakeLevels(Picture(width, height)));
}
