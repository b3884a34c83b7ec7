// An image that can be drawn: a PNG file of the content, or pixels written by the program. TexturePages moves it to the
// graphics card and back as needed. Neighbours there may bleed in at the very edge: keep it clear.
#pragma once
#include <memory>
#include <vector>

#include "engine/drawing/TextureStream.hpp"

class Texture {
public:
    static constexpr int pageSize = 2048;  // no side may be longer

    Texture(int width, int height, int channels = 4);     // clear, to be written on
    Texture(std::string pngFile, int width, int height);  // of the content
    ~Texture();
    Texture(const Texture&) = delete;

    // Red, green, blue and opacity, a byte each, row by row from the upper left corner. With one channel, the opacity of white.
    void Write(int x, int y, int width, int height, const uint8_t* pixels);
    int Width() const { return width; }
    int Height() const { return height; }
    const std::string& File() const { return file; }  // empty when the program has written it

    struct Place {
        int page = -1, x = 0, y = 0;  // no page: not on the card
    };
    const Place& GetPlace() const { return place; }
    bool IsLoaded() const { return uploadedRows == height; }

private:
    friend class TexturePages;
    bool IsStreaming() const { return stream != nullptr; }
    void Upload(const TextureStream::Strip& rows) const;  // below those that the card has
    void UploadWritten() const;
    int UploadStrip(bool waits) const;  // of the file, if the next one is there; answers its pixels

    const std::string file;
    const int width, height, channels = 4;
    std::vector<uint8_t> written;                   // premultiplied; empty for a file
    mutable int writtenTop = 0, writtenBottom = 0;  // rows that the card does not have yet
    mutable Place place;
    mutable int uploadedRows = 0;
    mutable std::unique_ptr<TextureStream> stream;  // while a file is being loaded
    mutable bool isQueued = false;
    mutable bool isMissed = false;  // the frame that draws it has displaced it, and waits for it
    mutable bool isFaulty = false;  // which is reported when it is drawn
    mutable long lastUse = 0;       // frame number
};
