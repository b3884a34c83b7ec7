/*
 * Changes one stat within its limits, remembers how far it moved, and takes that amount back at
 * the end.
 */
#include "game/combat/effects/StatEffect.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(StatEffect);

void StatEffect::OnApply(Hook) {
    DynamicUnit& victim = *effectData.victim;
    float before = victim.GetStat(statType), change = effectData.isIncrease ? effectData.value : -effectData.value;
    victim.SetStat(statType, std::max(std::min(before + change, victim.MaxHealth()), 0.f));
    // Reading the stat back gives the real change: from 90 with a maximum health of 100, a value
    // of 30 counts as 10, and OnRevoke takes off 10. HealingEffect clears the flag, so its health
    // is not recorded for reverting.
    if (effectData.canRestoreValueChange) valueChange = victim.GetStat(statType) - before;
}
void StatEffect::ApplyAgain() { Change(valueChange); }
void StatEffect::OnRevoke(Hook) { Change(-valueChange); }

void StatEffect::Change(float value) {
    DynamicUnit& victim = *effectData.victim;
    if (value != 0) victim.SetStat(statType, victim.GetStat(statType) + value);
}
