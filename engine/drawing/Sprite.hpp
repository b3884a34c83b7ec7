// Pictures by path: "Interface/Kit/button" is the sprite "button" of the atlas "Interface/Kit". Atlases are read once and
// stay; their textures reach the graphics card with the first picture drawn, so that logic runs without one.
#pragma once
#include "engine/drawing/AtlasData.hpp"

class Texture;

struct Sprite {
    std::string name;
    Texture* texture = nullptr;
    Rect area;                       // in pixels of the texture
    Vector2 size;                    // in metres or points
    Vector2 pivot;                   // its own origin, seen from the lower left corner, in metres or points
    float border[4] = {0, 0, 0, 0};  // of a nine-slice: left, top, right, bottom, in metres or points
};

// How components keep a sprite, and how files name it.
class SpriteRef {
public:
    SpriteRef() = default;
    SpriteRef(const Sprite* sprite) : sprite(sprite) {}
    static const Sprite* Find(std::string_view path);  // null, without a word, when there is none
    static std::optional<SpriteRef> FromText(std::string_view path);
    std::string ToText() const;
    explicit operator bool() const { return sprite; }
    const Sprite* operator->() const { return sprite; }
    const Sprite& operator*() const { return *sprite; }
    bool operator==(const SpriteRef&) const = default;

private:
    const Sprite* sprite = nullptr;
};
