// The kit: everything that can stand in a stage, by name.
#pragma once
#include "tools/bake-stages/Easel.hpp"

struct Thing {
    std::string_view name;
    float width, height;  // metres, at the size at which it is painted best
    int variants;
    void (*paint)(Easel& easel);
    float below = .1f;  // metres that reach below its foot
    Finish finish = Finish::Full;
    float detail = 0;                                     // pixels a metre; 0 takes those of its distance
    std::vector<Vector2> (*walk)(int variant) = nullptr;  // the line that carries fighters, from left to right, in metres
    struct Flame {
        float x = 0, y = 0, size = 0;  // metres, from the foot
    } flame = {};                      // burns in the game
    bool isLight = false;              // added to what lies behind
    bool isJoined = false;             // ends sharply at its width, where the next one begins

    static const Thing* Find(std::string_view name);
    static std::vector<std::string_view> Names();
};

extern const std::vector<Thing> trees, rocks, buildings, props, terraces, lights, hallThings;
