#include "game/combat/effects/DynamicEffect.hpp"

// Reduces healing; HealingEffect reads its value.
struct COMPONENT(GrievousWoundsEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }
};
