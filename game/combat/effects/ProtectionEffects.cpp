// Buffs that protect their victim.
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

struct COMPONENT(ImmortalEffect, DynamicEffect) {
    void OnApply(Hook) override { effectData.victim->SetImmortal(true); }
    void OnRevoke(Hook) override { effectData.victim->SetImmortal(false); }
};

struct COMPONENT(ImmuneEffect, DynamicEffect) {
    void OnApply(Hook) override { effectData.victim->SetImmune(true); }
    void OnRevoke(Hook) override { effectData.victim->SetImmune(false); }
};

struct COMPONENT(AntiKnockoutEffect, DynamicEffect) {
    bool valueDefault = true;
    void OnApply(Hook) override { valueDefault = std::exchange(effectData.victim->canKnockout, false); }
    void OnRevoke(Hook) override { effectData.victim->canKnockout = valueDefault; }
};

// Reduces all damage to its victim by the fraction effectData.value.
struct COMPONENT(ReduceDamageEffect, DynamicEffect) {
    void OnApply(Hook) override {
        effectData.victim->OnCalculateTakeDamage += {this, &ReduceDamageEffect::HandleOnCalculateTakeDamage};
    }

private:
    void HandleOnCalculateTakeDamage(float& damage, const Hit&) {
        if (damage > 0) damage *= 1 - effectData.value;
    }
};

// These two effects are only shown: no code checks whether a unit has them.
struct COMPONENT(InvisibleEffect, DynamicEffect) {};
struct COMPONENT(ReverseDamageEffect, DynamicEffect) {};
