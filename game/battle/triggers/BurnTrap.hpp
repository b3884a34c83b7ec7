#pragma once
#include "game/battle/triggers/GroundTrap.hpp"
#include "game/config/units/EffectType.hpp"

// Burning ground. Its `value` is the damage per second.
struct COMPONENT_BASE(BurnTrap, GroundTrap) {
protected:
    std::string EffectPath() const override { return "Effect/BurnTrapEffect"; }
    EffectType Kind() const override { return EffectType::BurnTrapEffect; }
    float DamageTo(const DynamicUnit&) const override { return value; }
};
