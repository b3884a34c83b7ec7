#pragma once
#include "game/battle/triggers/GroundTrap.hpp"
#include "game/combat/effects/EffectType.hpp"

// A pool of poison: the value is the share of his health that the victim loses each second. Who is blind has laid it in vain.
COMPONENT_BASE(PoisonTrap, GroundTrap) {
protected:
    std::string EffectPath() const override { return "Effect/PoisonEffect"; }
    EffectType Kind() const override { return EffectType::Poison; }
    float DamageTo(const DynamicUnit& victim) const override;
};
