// An image that can be drawn: a PNG file of the content, or pixels written by the program. TexturePages moves it to the
// graphics card and back as needed. Neighbours there may bleed in at the very edge: keep it clear.
#pragma once
#include <array>
#include <string>

#include "engine/drawing/GraphicsCard.hpp"

class Texture {
public:
    static constexpr int pageSize = 2048;  // no side may be longer

    Texture(int width, int height);                       // clear, to be written on
    Texture(std::string pngFile, int width, int height);  // of the content
    ~Texture();
    Texture(const Texture&) = delete;

    // Red, green, blue and opacity, a byte each, row by row from the upper left corner.
    void Write(int x, int y, int width, int height, const uint8_t* pixels);
    int Width() const { return width; }
    int Height() const { return height; }

    struct Place {
        int page = -1, x = 0, y = 0;  // no page: not on the card
    };
    const Place& GetPlace() const { return place; }

private:
    friend class TexturePages;
    using Levels = std::array<Picture, GraphicsCard::levels>;
    static Levels MakeLevels(Picture picture);
    static Levels Decode(const std::string& file);  // empty when it is missing or damaged; may run on any thread
    bool Fits(const Levels& levels) const { return levels[0].width == width && levels[0].height == height; }
    void Upload(int top, const Levels& rows) const;
    void UploadFile(const Levels& levels) const;
    void UploadWritten() const;

    const std::string file;
    const int width, height;
    Picture written;                                // premultiplied; empty for a file
    mutable int writtenTop = 0, writtenBottom = 0;  // rows that the card does not have yet
    mutable Place place;
    mutable bool isUploaded = false, isQueued = false;
    mutable long lastUse = 0;  // frame number
};
