// A picture that moves: "Effects/Fire/flame" is the sprites "flame_00", "flame_01" and so on, or the one sprite "flame".
#pragma once
#include "engine/drawing/Sprite.hpp"

class SpriteFrames {
public:
    SpriteFrames() = default;
    static std::optional<SpriteFrames> FromText(std::string_view path);
    std::string ToText() const;
    int Count() const { return all ? int(all->size()) : 0; }
    SpriteRef operator[](int index) const { return (*all)[size_t(index)]; }
    explicit operator bool() const { return Count() > 0; }

private:
    const std::vector<SpriteRef>* all = nullptr;  // found once, then shared
};
