// A sprite whose parts can be told apart: a disc with a red, a green, a blue and a yellow quarter, clockwise from the upper
// left.
#pragma once
#include "engine/drawing/Sprite.hpp"
#include "engine/drawing/Texture.hpp"

inline Picture TestDisc() {
    constexpr int side = 64;
    Picture disc(side, side);
    auto at = disc.pixels.begin();
    for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++) {
            bool isRight = x >= side / 2, isLow = y >= side / 2, isInside = std::hypot(x - 31.5f, y - 31.5f) < 29;
            for (int value : {isRight ? 0 : 255, isRight != isLow ? 255 : 0, isRight && isLow ? 255 : 0, isInside ? 255 : 0})
                *at++ = uint8_t(value);
        }
    return disc;
}

inline const Sprite& TestSprite() {
    static const Sprite& sprite = *[] {
        constexpr int side = 64;
        auto* texture = new Texture(side, side);
        texture->Write(0, 0, side, side, TestDisc().pixels.data());
        return new Sprite{"disc", texture, {2, 2, 60, 60}, {1, 1}, {0.5f, 0.5f}, {0.45f, 0.45f, 0.45f, 0.45f}};
    }();
    return sprite;
}
