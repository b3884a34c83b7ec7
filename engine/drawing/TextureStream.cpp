/*
 * Turns a content file into strips of premultiplied rows with their mipmap levels, on the thread
 * that the constructor starts. Decode fills the queue `strips`, and Take empties it from the
 * front. `guard` protects the queue, and `changed` wakes whichever side waits for room or for a
 * strip.
 */
#include "engine/drawing/TextureStream.hpp"

#include <algorithm>
#include <cstring>

#include "engine/core/Content.hpp"
#include "engine/drawing/PngReader.hpp"

// Multiplies two colour channels at once by an opacity: channel * alpha / 255, rounded.
static uint32_t Multiply(uint32_t two, uint32_t alpha) {
    // Each product stays within its 16 bits, at most 255 * 255 + 128 = 65153, so neither channel
    // spills into the other. For channel 200 and opacity 128: 25728, plus 100, shifted by 8, gives
    // 100.
    uint32_t product = two * alpha + 0x00800080;
    return (product + (product >> 8 & 0x00FF00FF)) >> 8 & 0x00FF00FF;
}
void TextureStream::MultiplyByOpacity(uint8_t* pixels, size_t count) {
    for (size_t i = 0; i < count; i++) {
        uint32_t pixel;
        std::memcpy(&pixel, pixels + i * 4, 4);
        uint32_t alpha = pixel >> 24;
        // The 255 placed beside green becomes 255 * alpha / 255, so the opacity itself is kept.
        pixel = Multiply(pixel & 0x00FF00FF, alpha) | Multiply((pixel >> 8 & 0xFF) | 0x00FF0000, alpha) << 8;
        std::memcpy(pixels + i * 4, &pixel, 4);
    }
}

TextureStream::Strip TextureStream::MakeStrip(Picture rows) {
    Strip strip{std::move(rows)};
    for (size_t i = 1; i < strip.size(); i++) strip[i] = strip[i - 1].Halved();
    return strip;
}

TextureStream::TextureStream(const std::string& file, int width, int height)
    : thread([this, file = Content::Find(file), width, height](const std::stop_token& stop) {
          Decode(stop, file, width, height);
      }) {}

void TextureStream::Decode(const std::stop_token& stop, const std::string& file, int width, int height) {
    constexpr int pixels = 1 << 17;  // number of pixels in a strip
    PngReader png(ReadFile(file).value_or(""));
    bool isSound = png.Width() == width && png.Height() == height;
    int rowsPerStrip = std::max(4, pixels / width & ~3);  // a multiple of 4, so that all mipmap levels have whole rows
    for (int top = 0; top < height && !stop.stop_requested(); top += rowsPerStrip) {
        Picture rows(width, std::min(rowsPerStrip, height - top));
        isSound = isSound && png.Read(rows);
        if (isSound) MultiplyByOpacity(rows.pixels.data(), rows.pixels.size() / 4);
        // After a failure an empty strip is still queued, since a Take that waits would otherwise
        // never return.
        Strip strip = isSound ? MakeStrip(std::move(rows)) : Strip();
        {
            std::unique_lock lock(guard);  // limits the number of strips that wait in memory
            // Gives up if a stop is requested while the queue is full, so that the destructor can
            // join the thread.
            if (!changed.wait(lock, stop, [this] { return strips.size() < 4; })) return;
            strips.push_back(std::move(strip));
        }
        changed.notify_one();
        if (!isSound) return;
    }
}

std::optional<TextureStream::Strip> TextureStream::Take(bool waits) {
    std::unique_lock lock(guard);
    if (waits) changed.wait(lock, [this] { return !strips.empty(); });
    if (strips.empty()) return std::nullopt;
    Strip next = std::move(strips.front());
    strips.pop_front();
    changed.notify_one();
    return next;
}
