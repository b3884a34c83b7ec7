#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/AppearType.hpp"
#include "game/combat/UnitType.hpp"

// How a point of the map brings a unit into play.
class SpawnUnitData {
public:
    FIELD(float, delayTime);
    FIELD(UnitType, enemyType);
    FIELD(AppearType, appearType);
    FIELD(int, level);
    FIELD(bool, isLeft);
    FIELD(bool, isNeutral);
};
