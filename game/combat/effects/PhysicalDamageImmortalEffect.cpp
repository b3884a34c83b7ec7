/*
 * Takes part in the victim's damage calculation: if a random draw succeeds, a physical hit does no
 * damage and the block text appears.
 */
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/health/HUDTextManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

// Blocks physical hits with the probability effectData.value.
struct COMPONENT(PhysicalDamageImmortalEffect, DynamicEffect) {
    void OnApply(Hook) override {
        effectData.victim->OnCalculateTakeDamage += {this, &PhysicalDamageImmortalEffect::HandleOnCalculateTakeDamage};
    }

private:
    void HandleOnCalculateTakeDamage(float& damage, const Hit& hit) {
        if (hit.damageType != DamageType::Physic || !MathUtility::GetBool(effectData.value)) return;
        // The parameter is a reference, so the 0 reaches the code that raised the event.
        damage = 0;
        HUDTextManager::ShowBlock(hit.victim->MiddlePosition());
    }
};
