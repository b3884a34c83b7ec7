#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The usual brain: casts, strikes, or runs to whom it sees; who shoots keeps its distance.
COMPONENT_BASE(IAINormal, IUnitAI) {
    void UpdateState() override;
    void OnInit(Hook) override;

private:
    bool StepBack(BaseEnemy & unit) const;
    void HandleOnEndSkill();
};
