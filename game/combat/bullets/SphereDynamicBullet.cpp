#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/SphereBullet.hpp"

// A round hit volume that follows a point on its attacker, given by bulletData.effectPositionType.
struct COMPONENT(SphereDynamicBullet, SphereBullet) {
    void OnLateUpdate(Hook) override {
        if (bulletData.effectPositionType != EffectPositionType::None && Attacker())
            SetPosition(GamePlayUtility::GetEffectPosition(*Attacker(), bulletData.effectPositionType));
    }
};
