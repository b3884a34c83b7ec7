#include "engine/drawing/Picture.hpp"

#include <algorithm>
#include <cstring>

#define STB_IMAGE_STATIC
#define STB_IMAGE_IMPLEMENTATION
#define STBI_ONLY_PNG
#define STBI_NO_STDIO
#define STB_IMAGE_WRITE_STATIC
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STBI_WRITE_NO_STDIO
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

std::optional<Picture> Picture::FromPng(const std::string& bytes) {
    int width, height, channels;
    auto* data = reinterpret_cast<const stbi_uc*>(bytes.data());
    stbi_uc* decoded = stbi_load_from_memory(data, int(bytes.size()), &width, &height, &channels, 4);
    if (!decoded) return std::nullopt;
    Picture picture(width, height);
    std::memcpy(picture.pixels.data(), decoded, picture.pixels.size());
    stbi_image_free(decoded);
    return picture;
}

std::string Picture::ToPng() const {
    std::string png;
    auto append = [](void* png, void* data, int size) {
        static_cast<std::string*>(png)->append(static_cast<char*>(data), size_t(size));
    };
    stbi_write_png_to_func(append, &png, width, height, 4, pixels.data(), width * 4);
    return png;
}

// All four channels of a pixel at once, two in each half of a number.
Picture Picture::Halved() const {
    Picture half(width / 2, height / 2);
    constexpr uint32_t two = 0x00FF00FF;
    for (int y = 0; y < half.height; y++)
        for (int x = 0; x < half.width; x++) {
            uint32_t four[4];
            std::memcpy(four, &pixels[size_t(2 * y * width + 2 * x) * 4], 8);
            std::memcpy(four + 2, &pixels[size_t((2 * y + 1) * width + 2 * x) * 4], 8);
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
