// All use of OpenGL ES 3: texture pages, triangles, and reading back the finished frame.
#pragma once
#include <span>

#include "engine/core/Math.hpp"
#include "engine/drawing/Picture.hpp"

class GraphicsCard {
public:
    struct Corner {
        Vector2 position;                // from -1 to 1 on the screen
        Vector2 before;                  // the position one tick earlier
        Vector2 texture, textureBefore;  // from 0 to 1 on the page
        uint32_t color, colorBefore;
        uint32_t effects;  // strengths of white, grey, dark and dissolve (see Look), with one byte each
        uint8_t page, isLight;
        uint8_t since, until;  // when it is visible between two ticks: 0 is the earlier tick, 127 the later one
    };
    static constexpr int levels = 3;  // mipmap levels of each page

    // Call it once, when there is a current context. Without a window, frames can have any size.
    static void Open(bool hasWindow);
    static bool IsOpen();

    static void SetPageCount(int count);  // pages that remain keep their pixels
    static void Upload(int page, int level, int x, int y, const Picture& picture);
    static void Copy(int page, int x, int y, int toPage, int toX, int toY, int width, int height);  // between different pages

    // The world can be drawn at a lower resolution than the screen; it is scaled up when the interface begins. `left` is the
    // remaining part of the tick: at 1 vertices have their previous positions and colours, at 0 the current ones.
    static void BeginPicture(Vector2 pixels, float scale, Color background, float left);
    static void EndWorld(Vector2 pixels);
    static void SetCorners(std::span<const Corner> corners, std::span<const uint32_t> triangles);
    // Draws a range of the indices passed to SetCorners. `burns`: with the dissolve effect.
    static void Draw(size_t begin, size_t end, int page, bool burns);
    static Picture Read(Vector2 pixels);
    static inline long frames = 0;  // number of frames drawn so far
};
