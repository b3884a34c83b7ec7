/*
 * Sets the damage of a blinded unit's normal attacks to 0 by listening to its
 * OnCalculateDealDamage, and shows a miss text; other attack types pass unchanged.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/health/HUDTextManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The victim's normal attacks miss.
struct COMPONENT(BlindEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }

    void OnApply(Hook) override { effectData.victim->OnCalculateDealDamage += {this, &BlindEffect::HandleOnCalculateDealDamage}; }

private:
    void HandleOnCalculateDealDamage(float& damage, const Hit& hit) {
        if (!GamePlayUtility::IsNormalAttack(hit.attackType)) return;
        damage = 0;
        // hit.victim is the target of the attack, not the blinded unit.
        HUDTextManager::ShowMiss(hit.victim->MiddlePosition());
    }
};
