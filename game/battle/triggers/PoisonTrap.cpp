/*
 * Takes the damage from the victim's full health: 2000 at a value of 0.05 gives 100.
 */
#include "game/battle/triggers/PoisonTrap.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(PoisonTrap);

float PoisonTrap::DamageTo(const DynamicUnit& victim) const {
    // A trap without an attacker still does damage.
    return atker && atker->HasEffect(EffectType::Blind) ? 0 : victim.MaxHealth() * value;
}
