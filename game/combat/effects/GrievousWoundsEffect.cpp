#include "game/combat/effects/DynamicEffect.hpp"

// Reduces healing; HealingEffect reads its value.
COMPONENT(GrievousWoundsEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }
};
