/*
 * Converts between PNG data and RGBA pixels, and halves pictures. FromPng reads all rows through
 * PngReader in one go; ToPng uses the simplified interface of libpng.
 */
#include "engine/drawing/Picture.hpp"

#include <png.h>

#include <cstring>

#include "engine/drawing/PngReader.hpp"

std::optional<Picture> Picture::FromPng(const std::string& bytes) {
    PngReader png(bytes);
    Picture picture(png.Width(), png.Height());
    // For damaged data the picture is empty and Read returns false.
    return png.Read(picture) ? std::optional(std::move(picture)) : std::nullopt;
}

std::string Picture::ToPng() const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = unsigned(width);
    image.height = unsigned(height);
    image.format = PNG_FORMAT_RGBA;
    // An upper bound for the buffer. Writing replaces it with the real size, to which the text is
    // cut; a failure gives an empty text.
    size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string png(size, 0);
    png.resize(png_image_write_to_memory(&image, png.data(), &size, false, pixels.data(), 0, nullptr) ? size : 0);
    return png;
}

// Each pixel of the result is the average of four. Two colour channels are summed at once, one in each half of a number.
Picture Picture::Halved() const {
    // With an odd width or height, the last column or row is left out.
    Picture half(width / 2, height / 2);
    constexpr uint32_t two = 0x00FF00FF;
    for (int y = 0; y < half.height; y++)
        for (int x = 0; x < half.width; x++) {
            uint32_t four[4];
            std::memcpy(four, &pixels[size_t(2 * y * width + 2 * x) * 4], 8);
            std::memcpy(four + 2, &pixels[size_t((2 * y + 1) * width + 2 * x) * 4], 8);
            // The 2 rounds to the nearest value: 10, 10, 11, 11 give 44 / 4 = 11. The largest sum,
            // 4 * 255 + 2 = 1022, stays clear of the channel 16 bits higher.
            uint32_t even = 0x00020002, odd = 0x00020002;
            for (uint32_t pixel : four) {
                even += pixel & two;
                odd += pixel >> 8 & two;
            }
            uint32_t mean = (even >> 2 & two) | (odd >> 2 & two) << 8;
            std::memcpy(&half.pixels[size_t(y * half.width + x) * 4], &mean, 4);
        }
    return half;
}
