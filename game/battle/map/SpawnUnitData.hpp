#pragma once
#include "game/combat/units/AppearType.hpp"
#include "game/core/constants/UnitType.hpp"

// How a unit was spawned.
class SpawnUnitData {
public:
    float delayTime = 0;
    UnitType enemyType = UnitType::None;
    AppearType appearType{};
    int level = 0;  // the unit's level, counted from 0
    bool isLeft = false;
    bool isNeutral = false;  // whether the battle can be won while the unit lives

    std::string GetLog() const;
};
