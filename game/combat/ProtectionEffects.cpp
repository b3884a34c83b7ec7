// Buffs that set one switch of their victim and set it back.
#include "game/combat/DynamicEffect.hpp"
#include "game/combat/DynamicUnit.hpp"

// Keeps no earlier state: revoking passes false even if the victim was already immortal before
// this effect.
COMPONENT(ImmortalEffect, DynamicEffect){void OnApply(Hook) override{effectData.victim->SetImmortal(true);
}
void OnRevoke(Hook) override { effectData.victim->SetImmortal(false); }
}
;

COMPONENT(ImmuneEffect, DynamicEffect){void OnApply(Hook) override{effectData.victim->SetImmune(true);
}
void OnRevoke(Hook) override { effectData.victim->SetImmune(false); }
}
;

// Unlike the two effects above, restores what it found: if canKnockout was already false,
// std::exchange saves that false, and the victim still cannot be knocked out after the effect
// ends.
COMPONENT(AntiKnockoutEffect, DynamicEffect) {
    bool valueDefault = true;
    void OnApply(Hook) override { valueDefault = std::exchange(effectData.victim->canKnockout, false); }
    void OnRevoke(Hook) override { effectData.victim->canKnockout = valueDefault; }
};
