/*
 * Brings a texture's pixels to its place on a page of the graphics card, strip by strip. They come
 * either from memory, where Write collects them until UploadWritten sends them, or from a stream
 * that UploadStrip empties. Both paths end in Upload, which places a strip by uploadedRows and
 * then advances that count.
 */
#include "engine/drawing/Texture.hpp"

#include <algorithm>
#include <cstring>

#include "engine/drawing/TexturePages.hpp"

Texture::Texture(int width, int height, int channels)
    : width(width), height(height), channels(channels), written(size_t(width * height * channels)) {}
Texture::Texture(std::string pngFile, int width, int height) : file(std::move(pngFile)), width(width), height(height) {}
Texture::~Texture() { TexturePages::Forget(*this); }

void Texture::Write(int x, int y, int partWidth, int partHeight, const uint8_t* pixels) {
    for (int row = 0; row < partHeight; row++) {
        uint8_t* to = &written[size_t(((y + row) * width + x) * channels)];
        std::memcpy(to, pixels + row * partWidth * channels, size_t(partWidth * channels));
        if (channels > 1) TextureStream::MultiplyByOpacity(to, size_t(partWidth));
    }
    // Equal bounds mean that no rows are waiting. Merging with them would stretch rows 40 to 50
    // into 0 to 50.
    if (writtenTop == writtenBottom) {
        writtenTop = y;
        writtenBottom = y + partHeight;
    }
    writtenTop = std::min(writtenTop, y);
    writtenBottom = std::max(writtenBottom, y + partHeight);
}

void Texture::Upload(const TextureStream::Strip& rows) const {
    for (int level = 0; level < GraphicsCard::levels; level++)
        GraphicsCard::Upload(place.page, level, place.x >> level, (place.y + uploadedRows) >> level, rows[size_t(level)]);
    uploadedRows += rows[0].height;
}

void Texture::UploadWritten() const {
    // The first upload sends the whole texture, later ones only changed rows, widened to multiples
    // of 4: 5 to 10 becomes 4 to 12.
    int top = IsLoaded() ? writtenTop & ~3 : 0, bottom = IsLoaded() ? std::min(height, (writtenBottom + 3) & ~3) : height;
    writtenTop = writtenBottom = 0;
    if (top >= bottom) return;
    constexpr int rowsPerStrip = 32;  // small, since the system takes long to provide large blocks of memory
    // Upload advances the counter, so 70 rows go out as 32, 32 and 6.
    for (uploadedRows = top; uploadedRows < bottom;) {
        Picture rows(width, std::min(rowsPerStrip, bottom - uploadedRows));
        const uint8_t* from = &written[size_t(uploadedRows * width * channels)];
        if (channels > 1) std::memcpy(rows.pixels.data(), from, rows.pixels.size());
        else
            for (size_t i = 0; i < rows.pixels.size() / 4; i++) {
                // Repeats the single channel in all four bytes: 0x80 becomes 0x80808080.
                uint32_t pixel = from[i] * 0x01010101u;
                std::memcpy(&rows.pixels[i * 4], &pixel, 4);
            }
        Upload(TextureStream::MakeStrip(std::move(rows)));
    }
    // A partial update stops at its last changed row, so the count is set back to the full height.
    uploadedRows = height;
}

int Texture::UploadStrip(bool waits) const {
    std::optional<TextureStream::Strip> strip = stream->Take(waits);
    if (!strip) return 0;
    // A strip without pixels means failure: a picture of the full size replaces it, starting again
    // at row 0 to cover strips already uploaded.
    if ((*strip)[0].pixels.empty()) {
        isFaulty = true;
        strip = TextureStream::MakeStrip(Picture(width, height));
        uploadedRows = 0;
    }
    Upload(*strip);
    if (IsLoaded()) stream.reset();
    return width * (*strip)[0].height;
}
