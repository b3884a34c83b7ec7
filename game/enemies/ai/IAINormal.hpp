#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The default enemy AI: casts, attacks, or runs to its target. Ranged enemies step back between attacks.
struct COMPONENT_BASE(IAINormal, IUnitAI) {
    void UpdateState() override;
    void OnInit(Hook) override;

    // Moves out of reach of a target on a ledge above. False if there is no need.
    static bool StepFromUnder(BaseEnemy& unit);

private:
    bool StepBack(BaseEnemy& unit) const;
    void HandleOnEndSkill();
};
