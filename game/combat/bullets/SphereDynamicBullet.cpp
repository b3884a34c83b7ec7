#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/SphereBullet.hpp"

// A round hit volume that follows the anchor bulletData.effectPositionType of its attacker.
struct COMPONENT(SphereDynamicBullet, SphereBullet) {
    void OnLateUpdate(Hook) override {
        if (bulletData.effectPositionType != EffectPositionType::None && Attacker())
            SetPosition(GamePlayUtility::GetEffectPosition(*Attacker(), bulletData.effectPositionType));
    }
};
