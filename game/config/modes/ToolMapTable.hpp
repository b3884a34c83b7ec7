// Positions of an object and all its active descendants, captured by a map tool. The game does not read them.
#pragma once
#include "engine/core/Math.hpp"

class SceneObject;

struct ToolMapItemData {
    FIELD(Vector2, position);
    FIELD(float, rotation);  // rotation in the world, in degrees
    FIELD(Vector2, scale, 1.f, 1.f);
};

class ToolMapTable {
public:
    FIELD(std::vector<ToolMapItemData>, items);

    void SaveData(const SceneObject& go);
};
