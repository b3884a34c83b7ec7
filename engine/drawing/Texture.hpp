// An image that can be drawn: a PNG file of the content, or pixels written by the program. TexturePages uploads and evicts it
// as needed. Keep its outermost pixels transparent, since neighbouring images on the same page may otherwise show through at
// its edges.
#pragma once
#include <memory>
#include <vector>

#include "engine/drawing/TextureStream.hpp"

class Texture {
public:
    static constexpr int pageSize = 2048;  // largest width and height

    Texture(int width, int height, int channels = 4);     // a transparent image, to be filled with Write
    Texture(std::string pngFile, int width, int height);  // an image from a content file
    ~Texture();
    Texture(const Texture&) = delete;

    // Pixels have four bytes, red, green, blue and opacity, row by row from the upper left corner. With one channel, they have
    // one byte: the opacity of white.
    void Write(int x, int y, int width, int height, const uint8_t* pixels);
    int Width() const { return width; }
    int Height() const { return height; }
    const std::string& File() const { return file; }  // empty for a texture written by the program

    struct Place {
        int page = -1, x = 0, y = 0;  // page -1: not uploaded
    };
    const Place& GetPlace() const { return place; }
    bool IsLoaded() const { return uploadedRows == height; }

private:
    friend class TexturePages;
    bool IsStreaming() const { return stream != nullptr; }
    void Upload(const TextureStream::Strip& rows) const;  // appends the rows to those uploaded before
    void UploadWritten() const;
    int UploadStrip(bool waits) const;  // uploads the next strip of the file if it is decoded; returns its number of pixels

    const std::string file;
    const int width, height, channels = 4;
    std::vector<uint8_t> written;                   // pixels with premultiplied colours; empty for a file
    mutable int writtenTop = 0, writtenBottom = 0;  // range of rows written since the last upload
    mutable Place place;
    mutable int uploadedRows = 0;
    mutable std::unique_ptr<TextureStream> stream;  // exists while the file is being loaded
    mutable bool isQueued = false;
    mutable bool isMissed = false;  // evicted although the current frame needs it: the frame waits until it is loaded again
    mutable bool isFaulty = false;  // the file is damaged; logged when the texture is drawn
    mutable long lastUse = 0;       // number of the last frame that used the texture
};
