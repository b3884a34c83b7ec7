// Everything that can be placed in a stage, by name.
#pragma once
#include "tools/bake-stages/Easel.hpp"

struct Thing {
    std::string_view name;
    float width, height;  // in metres, at the size for which it is designed
    int variants;
    void (*paint)(Easel& easel);
    float below = .1f;  // metres that extend below its foot
    Finish finish = Finish::Full;
    float detail = 0;                                     // pixels per metre; 0: as usual for its plane
    std::vector<Vector2> (*walk)(int variant) = nullptr;  // the line on which fighters walk, from left to right, in metres
    struct Flame {
        float x = 0, y = 0, size = 0;  // metres, from the foot
    } flame = {};                      // position of an animated flame
    bool isLight = false;              // drawn with additive blending
    bool isJoined = false;             // ends exactly at its width, so that the next one can join

    static const Thing* Find(std::string_view name);
    static std::vector<std::string_view> Names();
};

extern const std::vector<Thing> trees, rocks, buildings, props, terraces, lights, hallThings;
