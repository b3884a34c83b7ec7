#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The default enemy AI: casts, attacks, or runs to its target. Ranged enemies step back between attacks.
struct COMPONENT_BASE(IAINormal, IUnitAI) {
    void UpdateState() override;
    void OnInit(Hook) override;

private:
    bool StepBack(BaseEnemy& unit) const;
    void HandleOnEndSkill();
};
