#pragma once
#include "game/enemies/IUnitAI.hpp"

// The brain of those who fight from near: it rushes the last steps, and dances back between two strokes if it can.
COMPONENT_BASE(AIEnemyMelee, IUnitAI) {
    FIELD(float, rateMoveBack, 0.5f);
    FIELD(float, sizeMoveBack, 2);
    FIELD(float, speedMoveVeryFast, 20);
    FIELD(float, rangeMoveVeryFast, 5);

    void UpdateState() override;
    void OnInit(Hook) override;

private:
    void HandleOnEndSkill();
    void EndMoveBack() { isMoveBack = false; }
    bool isMoveBack = false;
};
