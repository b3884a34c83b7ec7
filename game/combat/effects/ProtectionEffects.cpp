// Buffs that keep something from their victim.
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

COMPONENT(ImmortalEffect, DynamicEffect) {
    void OnApply(Hook) override { effectData.victim->SetImmortal(true); }
    void OnRevoke(Hook) override { effectData.victim->SetImmortal(false); }
};

COMPONENT(ImmuneEffect, DynamicEffect) {
    void OnApply(Hook) override { effectData.victim->SetImmune(true); }
    void OnRevoke(Hook) override { effectData.victim->SetImmune(false); }
};

COMPONENT(AntiKnockoutEffect, DynamicEffect) {
    bool valueDefault = true;
    void OnApply(Hook) override { valueDefault = std::exchange(effectData.victim->canKnockout, false); }
    void OnRevoke(Hook) override { effectData.victim->canKnockout = valueDefault; }
};

// Its value is the share of each blow that does not get through.
COMPONENT(ReduceDamageEffect, DynamicEffect) {
    void OnApply(Hook) override {
        effectData.victim->OnCalculateTakeDamage += {this, &ReduceDamageEffect::HandleOnCalculateTakeDamage};
    }

private:
    void HandleOnCalculateTakeDamage(float& damage, const Hit&) {
        if (damage > 0) damage *= 1 - effectData.value;
    }
};

// Others look for these two on a unit.
COMPONENT(InvisibleEffect, DynamicEffect) {};
COMPONENT(ReverseDamageEffect, DynamicEffect) {};
