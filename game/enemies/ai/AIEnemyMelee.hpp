#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The brain of those who fight from near: it rushes the last steps, and dances back between two strokes if it can.
COMPONENT_BASE(AIEnemyMelee, IUnitAI) {
    FIELD(float, rateMoveBack, 0.5f);
    FIELD(float, sizeMoveBack, 2);
    FIELD(float, speedMoveVeryFast, 20);
    FIELD(float, rangeMoveVeryFast, 5);

    void UpdateState() override;
    void OnInit(Hook) override;

protected:
    virtual bool IsBusy() const;  // no thought now
    virtual void Wait();          // the target is in reach, the next stroke is not ready
    BaseEnemy& Unit() const;

private:
    void HandleOnEndSkill();
    void EndMoveBack() { isMoveBack = false; }
    bool isMoveBack = false;
};
