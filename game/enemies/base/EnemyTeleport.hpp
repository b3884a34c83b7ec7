#pragma once
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The x coordinate `offset` beside the hero, limited by walls: a unit beyond the map's wall could never be reached again.
inline float XBesideHero(const DynamicUnit& hero, float offset) {
    return GamePlayUtility::CheckCollisionObstacleAndGround(hero, hero.Position() + Vector2(offset, 0)).x;
}
