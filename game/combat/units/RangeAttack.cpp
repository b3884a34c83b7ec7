/*
 * Passes on colliders whose object has a DynamicUnit to the listeners of OnTrigger and ignores the
 * others.
 */
#include "game/combat/units/RangeAttack.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(RangeAttack);

void RangeAttack::HandleOnTriggerEnter(Collider& other) {
    if (auto* unit = other.Get<DynamicUnit>()) OnTrigger(*unit, other);
}
