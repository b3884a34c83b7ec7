#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/LayerConstants.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Knocks back the first hero who runs into it, then lets units pass until it is enabled again.
struct COMPONENT(ObjectKnock, Component) {
    FIELD(KnockData, knockData);
    PART(Collider, wall);

    void OnCreate(Hook) override { wall->OnCollisionEnter += {this, &ObjectKnock::HandleOnCollisionEnter}; }
    void OnEnable(Hook) override { Object().layer = LayerConstants::AttackAny; }

private:
    void HandleOnCollisionEnter(Collider& other) {
        auto* hero = other.Get<DynamicUnit>();
        if (!hero || hero->isDead || !GamePlayUtility::IsHero(hero->unitType)) return;
        hero->DoKnock(*hero, knockData.knockoutType, knockData.knockForce, knockData.knockForceY);
        Object().layer = LayerConstants::OnlyHitGroundAndObstacle;
    }
};
