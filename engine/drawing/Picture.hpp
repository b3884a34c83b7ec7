// An image in memory: red, green, blue and opacity with one byte each, row by row from the upper left corner.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(size_t(width) * size_t(height) * 4) {}

    static std::optional<Picture> FromPng(const std::string& bytes);  // nothing if the data is damaged
    std::string ToPng() const;
    Picture Halved() const;  // half the width and height; each pixel is the average of four
};
