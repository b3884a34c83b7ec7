#pragma once
#include "engine/core/Math.hpp"

// The burst that accompanies a dissolve.
class UnitDisable {
public:
    static void ShowEffect(Vector2 position, float size);
};
