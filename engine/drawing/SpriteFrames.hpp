// An animated sprite. "Effects/HitLight" refers to the sheet of that name. Without such a sheet, "Units/Crow/fly" refers to the
// sprites "fly_00", "fly_01" and so on, or to the single sprite "fly".
#pragma once
#include "engine/drawing/SheetData.hpp"
#include "engine/drawing/Sprite.hpp"

class SpriteFrames {
public:
    SpriteFrames() = default;
    static std::optional<SpriteFrames> FromText(std::string_view path);
    std::string ToText() const { return series ? series->path : ""; }
    int Count() const { return series ? int(series->sprites.size()) : 0; }
    SpriteRef operator[](int index) const { return series->sprites[size_t(index)]; }  // empty if that frame shows nothing
    const SheetData* Sheet() const { return series && series->isSheet ? &series->sheet : nullptr; }
    explicit operator bool() const { return Count() > 0; }

private:
    struct Series {
        std::string path;
        std::vector<SpriteRef> sprites;
        bool isSheet = false;
        SheetData sheet;
    };
    const Series* series = nullptr;  // looked up once, then shared
};
