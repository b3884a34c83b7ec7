#pragma once
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Base class of enemies whose normal attack may cause bleeding.
struct COMPONENT_BASE(BitingEnemy, NormalEnemy) {
    FIELD(Ref<const IEffect>, bleedEffect);
    FIELD(float, accuracyPercent);  // chance of the bleeding
    FIELD(float, bleed_time);
    FIELD(float, bleed_damage_percent);  // damage of each bleeding tick, in percent of the unit's damage

    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (!IsAnimation(attack) || !bleedEffect || !MathUtility::GetBool(accuracyPercent / 100)) return;
        float tick = Damage() * bleed_damage_percent / 100;
        GamePlayUtility::GetAndInitEffect(*bleedEffect,
                                          {.attacker = this, .victim = victim, .duration = bleed_time, .damage = tick});
    }
};
