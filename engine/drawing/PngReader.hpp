// Reads a PNG file from the top, in steps of any number of rows, so that a large image need not be in memory completely.
#pragma once
#include "engine/drawing/Picture.hpp"

struct png_struct_def;
struct png_info_def;

class PngReader {
public:
    explicit PngReader(std::string bytes);
    ~PngReader();
    PngReader(const PngReader&) = delete;

    int Width() const { return width; }  // 0 if the file is damaged
    int Height() const { return height; }
    bool Read(Picture& rows);  // reads the next rows, as many as the picture has; false if they are damaged

private:
    std::string bytes;
    size_t position = 0;
    int width = 0, height = 0;
    png_struct_def* png;
    png_info_def* info;
};
