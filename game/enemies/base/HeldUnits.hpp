#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// The units that a skill has grabbed. A hold that runs out leaves its unit helpless in the held pose, so the skill releases all
// of them here when it ends or is cancelled.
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
