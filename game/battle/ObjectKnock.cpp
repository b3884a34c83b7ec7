/*
 * Listens to the collisions of its wall and knocks back one living hero, once for each time the
 * object is enabled.
 */
#include "engine/physics/Collider.hpp"
#include "game/combat/DynamicUnit.hpp"
#include "game/combat/GamePlayUtility.hpp"

// Throws back the first hero who runs into it.
COMPONENT(ObjectKnock, Component) {
    FIELD(KnockData, knockData);
    PART(Collider, wall);

    void OnCreate(Hook) override { wall->OnCollisionEnter += {this, &ObjectKnock::HandleOnCollisionEnter}; }
    void OnEnable(Hook) override { isSpent = false; }

private:
    void HandleOnCollisionEnter(Collider& other) {
        auto* hero = other.Get<DynamicUnit>();
        // Dead heroes and other units do not use up the single knock.
        if (isSpent || !hero || hero->isDead || !GamePlayUtility::IsHero(hero->unitType)) return;
        // Later collisions are ignored until OnEnable clears this.
        isSpent = true;
        hero->DoKnock(*hero, knockData.knockoutType, knockData.knockForce, knockData.knockForceY);
    }
    bool isSpent = false;
};
