#pragma once
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The x that lies `offset` beside the hero, cut short at walls: a unit placed beyond a map's wall could never be reached again.
inline float XBesideHero(const DynamicUnit& hero, float offset) {
    return GamePlayUtility::CheckCollisionObstacleAndGround(hero, hero.Position() + Vector2(offset, 0)).x;
}
