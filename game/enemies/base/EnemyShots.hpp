#pragma once
#include "engine/core/Action.hpp"
#include "game/combat/bullets/IBullet.hpp"

struct BaseEnemy;

// Ways of shooting that several enemies share. The bullets start at the unit's BulletPosition.
class EnemyShots {
public:
    using OnEnter = Action<IBullet&, DynamicUnit*>;
    // Shoots horizontally, as far as the unit's Range from `aimStart`; from the air 45 degrees downwards, and upwards to a target
    // on a ledge. The bullet ends at its first hit.
    static void Straight(DynamicUnit& unit, const IBullet& bullet, Vector2 aimStart, OnEnter onEnter);
    // Shoots an orb through the middle of the unit's target. It deals damageShare of Damage as magical damage, and may knock.
    static void Orb(BaseEnemy& unit, float damageShare);
};
