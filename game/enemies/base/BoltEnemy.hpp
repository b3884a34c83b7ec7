// Base class of enemies whose normal attack is a bolt that ends on its first contact. The bolt is the unit's `bullet` and
// starts at its BulletPosition.
#pragma once
#include "game/enemies/base/EnemyShots.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT_BASE(BoltEnemy, NormalEnemy) {
protected:
    void FireBolt(Vector2 aim);
    virtual void OnBoltHit(DynamicUnit& victim);  // deals the damage; by default Damage, of the unit's damageType

private:
    void HandleOnBulletTrigger(IBullet& bolt, DynamicUnit* victim);
};
