// The land of one chapter: pictures of its places side by side, each of which blends into the next. It is only visible while
// that chapter is the chosen one.
#include "engine/ui/Image.hpp"
#include "game/battle/BattleStartData.hpp"

struct COMPONENT(UIChapterMap, WidgetPart) {
    FIELD(int, chapter);
    FIELD(std::vector<SpriteRef>, places);
    FIELD(float, overlap, 60);
    FIELD(Color, sky, Color{0.55f, 0.46f, 0.72f});  // tints the upper edge, so that titles can be read on it

    void Draw(const Pen& pen) override {
        if (BattleStartData::Instance().MapID() != chapter) return;
        Rect area = widget->Area();
        float step = (area.width - overlap) / float(places.size());
        for (size_t i = 0; i < places.size(); i++)
            DrawPlace(*places[i], {area.x + float(i) * step, area.y, step + overlap, area.height}, i == 0 ? 0 : overlap, pen);
    }

private:
    // Fills `window` with the middle of the picture. The left edge, `fade` wide, blends from transparent to opaque.
    void DrawPlace(const Sprite& picture, Rect window, float fade, const Pen& pen) {
        float scale = std::max(window.width / picture.size.x, window.height / picture.size.y);
        Vector2 pixels{picture.area.width / picture.size.x / scale, picture.area.height / picture.size.y / scale};
        float top = picture.area.y + (picture.area.height - window.height * pixels.y) / 2;
        std::vector<Vertex> corners;
        for (float x : {0.f, fade, window.width})
            for (float up : {0.f, window.height})
                corners.push_back(
                    {{window.x + x, window.y + up},
                     {picture.area.Center().x + (x - window.width / 2) * pixels.x, top + (window.height - up) * pixels.y},
                     (up > 0 ? sky : Color{}).WithAlpha(x < fade ? 0.f : 1.f)});
        static constexpr uint16_t triangles[] = {0, 1, 2, 1, 2, 3, 2, 3, 4, 3, 4, 5};
        Renderer::DrawTriangles(picture.texture, corners, triangles, Object().World(), pen.look, pen.order);
    }
};
