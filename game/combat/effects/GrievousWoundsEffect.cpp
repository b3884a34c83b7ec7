#include "game/combat/effects/DynamicEffect.hpp"

// Reduces healing of the victim to effectData.value percent. HealingEffect applies this.
struct COMPONENT(GrievousWoundsEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }
};
