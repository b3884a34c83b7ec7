// Base class of enemies whose normal attack is a bolt that ends on its first contact. The bolt is the unit's `bullet` and starts
// at the first of its `bulletPoints`.
#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT_BASE(BoltEnemy, NormalEnemy) {
    // The point at a distance of Range from the muzzle. Units in the air aim lower by the same amount.
    static Vector2 AimPoint(const DynamicUnit& unit, Vector2 direction);
    static Vector2 AimPoint(const DynamicUnit& unit) { return AimPoint(unit, unit.Direction()); }

protected:
    void FireBolt(Vector2 aim);
    virtual void OnBoltHit(DynamicUnit& victim) = 0;

private:
    void HandleOnBulletTrigger(IBullet& bolt, DynamicUnit* victim);
};
