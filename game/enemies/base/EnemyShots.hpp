#pragma once
#include "game/combat/bullets/IBullet.hpp"

struct BaseEnemy;

// Functions for aiming and shooting that several enemies share.
class EnemyShots {
public:
    using OnEnter = Action<IBullet&, DynamicUnit*>;

    // Returns the end point of a normal attack's shot, which flies as far as the unit's Range. It is level, or rises or falls
    // towards a higher or lower target as far as the unit can aim. From the air it falls by 45 degrees.
    static Vector2 Aim(const DynamicUnit& unit);
    static bool CanAim(const DynamicUnit& unit);  // whether the target is neither too high nor too low for a shot by Aim

    // The ground under a target, for fires and spikes that come out of it. The target may be jumping.
    static Vector2 GroundUnder(const DynamicUnit& target);

    // Shoots a skill's bullet, which ends at its first hit. It starts at the unit's BulletPosition, and flies towards the point
    // that is the unit's Range ahead of aimStart. From the air it falls by 45 degrees.
    static void Straight(DynamicUnit& unit, const IBullet& bullet, Vector2 aimStart, OnEnter onEnter);
    // Shoots an orb through the middle of the unit's target. It deals damageShare of Damage as magical damage, and may knock
    // the victim back.
    static void Orb(BaseEnemy& unit, float damageShare);
};
