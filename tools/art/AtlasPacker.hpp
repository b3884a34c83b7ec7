// Packs pictures into one texture and lists their positions: NAME.png and NAME.atlas. Pictures that do not fit go to NAME_1 and
// so on.
#pragma once
#include "engine/drawing/AtlasData.hpp"
#include "tools/art/Paint.hpp"

bool TouchesFrame(const Canvas& picture);  // whether the drawing was cut off at the picture's edge

class AtlasPacker {
public:
    static constexpr int greatestSide = 2048;  // largest width and height of a texture in the game

    // `scale` is in pixels per unit of length. The game loads whole pages, so small ones are better, unless all pictures are
    // drawn together. A page is only larger than usualSide if it has to hold a picture that is.
    explicit AtlasPacker(float scale, int usualSide = 1024) : usualSide(usualSide), scales{scale} {}

    // Adds the whole picture. `pivot` is in its pixels; `border` is for nine-slices: left, top, right, bottom in pixels.
    void Add(const std::string& name, const Canvas& picture, Vector2 pivot = {}, std::vector<float> border = {});
    // Adds the picture without its transparent margins. Returns false, and adds nothing, if it is completely transparent.
    bool AddTrimmed(const std::string& name, const Canvas& picture, Vector2 pivot);
    // Pictures added after this call get pages of their own, so that the game only loads them when it draws one of them.
    void BeginBatch(float scale) { scales.push_back(scale); }
    // `base` is the path without ending. Returns the number of pages.
    int Write(const std::string& base);

private:
    struct Picture {
        std::string name;
        Canvas canvas;
        Vector2 pivot;
        std::vector<float> border;
        size_t batch = 0;
        int same = -1;  // index of an earlier identical picture, whose place is shared; -1: none
        int page = -1, x = 0, y = 0;
    };
    void Insert(const std::string& name, const Canvas& picture, const Rect& part, Vector2 pivot, std::vector<float> border);
    struct Page {
        int width = 0, height = 0;
    };
    Page Arrange(std::vector<int> order, int page);
    void WritePage(const std::string& base, int page, const Page& size, float scale) const;

    int usualSide;
    std::vector<float> scales;  // pixels per unit of length, for each batch
    std::vector<Picture> pictures;
};
