// Sprites by path: "Interface/Kit/button" is the sprite "button" in the atlas "Interface/Kit". Atlases are read once and stay in
// memory. Textures are only uploaded when something is drawn, so that game logic also runs without a graphics card.
#pragma once
#include "engine/drawing/AtlasData.hpp"

class Texture;

struct Sprite {
    std::string name;
    Texture* texture = nullptr;
    Rect area;                       // the sprite's place, in pixels of the texture
    Vector2 size;                    // size in metres or points
    Vector2 pivot;                   // origin, from the lower left corner, in metres or points
    float border[4] = {0, 0, 0, 0};  // borders of a nine-slice: left, top, right, bottom, in metres or points
};

// A sprite as a field of a component; files contain its path.
class SpriteRef {
public:
    SpriteRef() = default;
    SpriteRef(const Sprite* sprite) : sprite(sprite) {}
    static const Sprite* Find(std::string_view path);  // null, without an error, if there is none
    static std::optional<SpriteRef> FromText(std::string_view path);
    std::string ToText() const;
    explicit operator bool() const { return sprite; }
    const Sprite* operator->() const { return sprite; }
    const Sprite& operator*() const { return *sprite; }
    bool operator==(const SpriteRef&) const = default;

private:
    const Sprite* sprite = nullptr;
};
