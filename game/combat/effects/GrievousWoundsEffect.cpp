#include "game/combat/effects/DynamicEffect.hpp"

// Healing asks for it: see HealingEffect.
COMPONENT(GrievousWoundsEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }
};
