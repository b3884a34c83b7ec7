#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Throws back each hero who runs into it.
COMPONENT(ObjectKnock, Component) {
    FIELD(KnockData, knockData);
    PART(Collider, wall);

    void OnCreate(Hook) override { wall->OnCollisionEnter += {this, &ObjectKnock::HandleOnCollisionEnter}; }

private:
    void HandleOnCollisionEnter(Collider & other) {
        auto* hero = other.Get<DynamicUnit>();
        if (!hero || hero->isDead || !GamePlayUtility::IsHero(hero->unitType)) return;
        float away = hero->Position().x < Position().x ? -1.f : 1.f;
        hero->DoKnockBaseXY(*hero, {away, 1}, knockData.knockoutType, knockData.knockForce, knockData.knockForceY);
    }
};
