#include "game/combat/death/UnitPartDie.hpp"
#include "game/combat/effects/BaseEffect.hpp"

// Throws a body part of the victim. Dying enemies start it on themselves.
struct COMPONENT(UnitPartSplitEffect, BaseEffect) {
    PART(UnitPartDie, unitPartDie);

    void OnApply(Hook) override {
        if (!Victim()) return;
        unitPartDie->Init(*Victim());
        unitPartDie->Play();
    }
};
