#pragma once
#include "game/battle/triggers/GroundTrap.hpp"
#include "game/config/units/EffectType.hpp"

// A pool of poison: the value is the share of its health that the victim loses per second. While the attacker is blinded, it
// does nothing.
struct COMPONENT_BASE(PoisonTrap, GroundTrap) {
protected:
    std::string EffectPath() const override { return "Effect/PoisonEffect"; }
    EffectType Kind() const override { return EffectType::Poison; }
    float DamageTo(const DynamicUnit& victim) const override;
};
