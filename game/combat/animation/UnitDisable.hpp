#pragma once
#include "engine/core/Math.hpp"

// The burst that is shown when a unit or a prop dissolves.
class UnitDisable {
public:
    static void ShowEffect(Vector2 position, float size);
};
