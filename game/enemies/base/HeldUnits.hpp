#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// The units that one skill has grabbed. The end of a hold leaves a unit in its held pose, without control, so the skill
// releases them here when it ends or is cancelled.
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
