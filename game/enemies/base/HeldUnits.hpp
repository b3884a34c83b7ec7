#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// The units that a skill has grabbed. The skill must call Release when it ends or is cancelled; otherwise the units stay held
// until the time limit of the grab.
class HeldUnits {
public:
    void Grab(DynamicUnit& victim, const HoldingUnitData& data) {
        victim.SetIsHolding(true, data);
        if (victim.isHolding && !units.Contains(victim)) units.Add(victim);
    }
    void Release() {
        for (DynamicUnit& unit : units) {
            unit.ResetAnimationState();
            if (unit.IsAnimation(AnimationType::stun) && !unit.IsHardControlStatus()) unit.DoIdle(true);
        }
        units.Clear();
    }

private:
    Refs<DynamicUnit> units;
};
