#pragma once
#include "game/combat/units/AppearType.hpp"
#include "game/core/constants/UnitType.hpp"

// How a unit came into play.
class SpawnUnitData {
public:
    float delayTime = 0;
    UnitType enemyType = UnitType::None;
    AppearType appearType{};
    int level = 0;  // counts from 0
    bool isLeft = false;
    bool isNeutral = false;  // the battle is won without its death

    std::string GetLog() const;
};
