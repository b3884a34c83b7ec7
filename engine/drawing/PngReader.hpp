// Reads a PNG file from the top, as many rows at a time as asked, so that a large one need not be in memory whole.
#pragma once
#include "engine/drawing/Picture.hpp"

struct png_struct_def;
struct png_info_def;

class PngReader {
public:
    explicit PngReader(std::string bytes);
    ~PngReader();
    PngReader(const PngReader&) = delete;

    int Width() const { return width; }  // 0 when the file is damaged
    int Height() const { return height; }
    bool Read(Picture& rows);  // the next ones, as many as it has; false when they are damaged

private:
    std::string bytes;
    size_t position = 0;
    int width = 0, height = 0;
    png_struct_def* png;
    png_info_def* info;
};
