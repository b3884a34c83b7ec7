/*
 * Deals effectData.value as pure damage when the effect is revoked, then places the optional
 * impact effect at the victim's middle.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Explodes when it ends, for whatever reason. Bosses and mini-bosses are immune.
struct COMPONENT(DelayExploseEffect, DynamicEffect) {
    FIELD(Ref<const IEffect>, impact);

    bool IsBuff() const override { return false; }
    bool CheckCanApply() const override {
        return DynamicEffect::CheckCanApply() && effectData.victim->classType == UnitClassType::Normal;
    }

    void OnRevoke(Hook) override {
        DynamicUnit& victim = *effectData.victim;
        // The victim's own death also ends the effect; it then takes no more damage, but the
        // impact still appears.
        if (!victim.isDead) victim.TakeDamage({effectData.value, DamageType::Pure, AttackType::ComboAir, effectData.attacker});
        if (impact) GamePlayUtility::GetAndInitEffect(*impact, {.position = victim.MiddlePosition()});
    }
};
