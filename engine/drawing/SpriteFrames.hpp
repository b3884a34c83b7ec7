// A picture that moves. "Effects/HitLight" is the sheet of that name; without one, "Units/Crow/fly" is the sprites "fly_00",
// "fly_01" and so on, or the one sprite "fly".
#pragma once
#include "engine/drawing/SheetData.hpp"
#include "engine/drawing/Sprite.hpp"

class SpriteFrames {
public:
    SpriteFrames() = default;
    static std::optional<SpriteFrames> FromText(std::string_view path);
    std::string ToText() const { return series ? series->path : ""; }
    int Count() const { return series ? int(series->sprites.size()) : 0; }
    SpriteRef operator[](int index) const { return series->sprites[size_t(index)]; }  // none, where a frame is empty
    const SheetData* Sheet() const { return series && series->isSheet ? &series->sheet : nullptr; }
    explicit operator bool() const { return Count() > 0; }

private:
    struct Series {
        std::string path;
        std::vector<SpriteRef> sprites;
        bool isSheet = false;
        SheetData sheet;
    };
    const Series* series = nullptr;  // found once, then shared
};
