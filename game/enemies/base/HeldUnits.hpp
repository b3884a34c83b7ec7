#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// The units that a skill has grabbed. Only Release frees them: a unit whose hold merely times out would stay helpless in the
// held pose. So the skill must call Release when it ends or is cancelled.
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
