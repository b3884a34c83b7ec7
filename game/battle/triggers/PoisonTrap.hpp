#pragma once
#include "game/battle/triggers/GroundTrap.hpp"
#include "game/config/units/EffectType.hpp"

// A pool of poison. Its `value` is the share of its full health that a victim loses per second. It does nothing while the
// attacker is blinded.
struct COMPONENT_BASE(PoisonTrap, GroundTrap) {
protected:
    std::string EffectPath() const override { return "Effect/PoisonEffect"; }
    EffectType Kind() const override { return EffectType::Poison; }
    float DamageTo(const DynamicUnit& victim) const override;
};
