// A picture on the graphics card. All textures lie side by side on the pages of one large texture, so that drawings from all
// of them go there in one call. They come to the card when they are first drawn, and leave it when they have not been
// drawn for long and others need the room; nobody has to care. Neighbours may shine in at the very edge: keep it clear.
#pragma once
#include <array>
#include <future>
#include <string>

#include "engine/drawing/GraphicsCard.hpp"

class Texture {
public:
    static constexpr int pageSize = 2048;  // no side may be longer
    static inline int usualPages = 12;     // 21 MB each; nothing has to leave before there are so many

    Texture(int width, int height);                       // clear, to be written on
    Texture(std::string pngFile, int width, int height);  // of the content
    ~Texture();
    Texture(const Texture&) = delete;

    // Red, green, blue and opacity, a byte each, row by row from the upper left corner.
    void Write(int x, int y, int width, int height, const uint8_t* pixels);
    int Width() const { return width; }
    int Height() const { return height; }

    // For the renderer.
    struct Place {
        int page = -1, x = 0, y = 0;  // no page: not on the card
    };
    const Place& Use(int picture) const;  // where it lies on the card, from now on at the latest
    static void UploadNews(int picture);

private:
    friend struct TexturePage;
    using Levels = std::array<Picture, GraphicsCard::levels>;
    static Levels MakeLevels(Picture picture);
    void Read() const;
    bool IsSound() const;  // waits until it has been read
    void Upload(int top, const Levels& rows) const;
    void UploadWritten() const;

    const std::string file;
    const int width, height;
    Picture written;                                // colours multiplied by their opacity; of one that is written on
    mutable int writtenTop = 0, writtenBottom = 0;  // rows that the card does not know yet
    mutable std::shared_future<Levels> reading;
    mutable Place place;
    mutable int lastUse = 0;  // the number of the picture
};
