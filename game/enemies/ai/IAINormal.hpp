#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The default enemy AI: casts, attacks, or runs to its target. Ranged enemies step back between attacks.
struct COMPONENT_BASE(IAINormal, IUnitAI) {
    void UpdateState() override;
    void OnInit(Hook) override;

protected:
    BaseEnemy& Unit() const;
    virtual bool IsBusy() const;  // whether the enemy is busy, and so makes no decision
    bool IsBusyAnimation() const;
    virtual float RunSpeed() const;
    virtual void Wait();  // called when the target is in reach, but the next attack is not ready

private:
    bool StepBack() const;
    void HandleOnEndSkill();
};
