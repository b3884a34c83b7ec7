#pragma once
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Base class of enemies that cannot burn. Many skills create a burn effect without calling DoBurning, so the effect itself is
// refused, too.
struct COMPONENT_BASE(FireproofEnemy, NormalEnemy) {
    void DoBurning(DynamicUnit*) override {}
    void OnInit(Hook) override { OnEffectCheck += {this, &FireproofEnemy::RefuseBurn}; }

private:
    void RefuseBurn(DynamicUnit&, DynamicEffect& effect) {
        if (effect.effectType == EffectType::Burn) effect.canApply = false;
    }
};
