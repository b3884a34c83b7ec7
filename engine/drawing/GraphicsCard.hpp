// All that is asked of OpenGL ES 3: pages of textures, triangles, and the finished picture back.
#pragma once
#include <span>

#include "engine/core/Math.hpp"
#include "engine/drawing/Picture.hpp"

class GraphicsCard {
public:
    struct Corner {
        Vector2 position;  // from -1 to 1 on the screen
        Vector2 before;    // where that was a tick ago
        Vector2 texture;   // from 0 to 1 on the page
        uint32_t color;
        uint32_t effects;  // white, grey, dark, dissolve
        uint8_t page, isLight, unused[2];
    };
    static constexpr int levels = 3;  // of each page, every one half as large as that before

    // Once, when there is a current context. Without a window, pictures may have any size.
    static void Open(bool hasWindow);
    static bool IsOpen();

    static void SetPageCount(int count);  // those that stay keep their pixels
    static void Upload(int page, int level, int x, int y, const Picture& picture);

    // The world may be drawn with fewer pixels than the screen has, and is stretched when the interface begins.
    // Of the way from where corners were a tick ago, the share that is left is from 0 to 1.
    static void BeginPicture(Vector2 pixels, float scale, Color background, float left);
    static void EndWorld(Vector2 pixels);
    static void SetCorners(std::span<const Corner> corners, std::span<const uint32_t> triangles);
    static void Draw(size_t begin, size_t end, int page, bool burns);
    static Picture Read(Vector2 pixels);
};
