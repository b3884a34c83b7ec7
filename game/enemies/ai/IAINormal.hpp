#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The default enemy AI: casts, attacks, or runs to its target. Ranged enemies step back between attacks.
struct COMPONENT_BASE(IAINormal, IUnitAI) {
    void UpdateState() override;
    void OnInit(Hook) override;

    // Leaves the reach of a target that stands above, on a ledge. False when there is no need.
    static bool StepFromUnder(BaseEnemy& unit);

private:
    bool StepBack(BaseEnemy& unit) const;
    void HandleOnEndSkill();
};
