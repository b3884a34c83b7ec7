// Packs pictures into one texture and lists where each one lies: NAME.png beside NAME.atlas. What finds no room there goes
// to NAME_1 and so on.
#pragma once
#include "engine/drawing/AtlasData.hpp"
#include "tools/art/Paint.hpp"

bool TouchesFrame(const Canvas& picture);  // then more was drawn than it shows

class AtlasPacker {
public:
    static constexpr int greatestSide = 2048;  // of a texture in the game

    // The scale is in pixels for a unit of length. The game loads and keeps whole pages, so small ones serve it better, unless
    // all is drawn together; a picture that is larger still has a page of its size.
    explicit AtlasPacker(float scale, int usualSide = 1024) : usualSide(usualSide), scales{scale} {}

    // The picture as it is. `pivot` is in its pixels; `border` of a nine-slice: left, top, right, bottom in pixels.
    void Add(const std::string& name, const Canvas& picture, Vector2 pivot = {}, std::vector<float> border = {});
    // Without its clear margins. A picture with nothing on it is left out; the answer tells.
    bool AddTrimmed(const std::string& name, const Canvas& picture, Vector2 pivot);
    // The pictures added from here on get pages of their own, so that the game loads them only when it draws one of them.
    void BeginBatch(float scale) { scales.push_back(scale); }
    // `base` is the path without ending. The answer is the number of pages.
    int Write(const std::string& base);

private:
    struct Picture {
        std::string name;
        Canvas canvas;
        Vector2 pivot;
        std::vector<float> border;
        size_t batch = 0;
        int same = -1;  // an earlier picture with the same pixels, whose place this one shares
        int page = -1, x = 0, y = 0;
    };
    void Insert(const std::string& name, const Canvas& picture, const Rect& part, Vector2 pivot, std::vector<float> border);
    struct Page {
        int width = 0, height = 0;
    };
    Page Arrange(const std::vector<int>& order, int page);
    void WritePage(const std::string& base, int page, const Page& size, float scale) const;

    int usualSide;
    std::vector<float> scales;  // by batch
    std::vector<Picture> pictures;
};
