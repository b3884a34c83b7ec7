#pragma once
#include "game/enemies/ai/IAINormal.hpp"

// The melee AI: rushes the last metres if the enemy has the animation "move_very_fast", and may step back between attacks if
// it has "move_fast_back".
struct COMPONENT_BASE(AIEnemyMelee, IAINormal) {
    FIELD(float, rateMoveBack, 0.5f);  // chance, from 0 to 1, that it steps back
    FIELD(float, sizeMoveBack, 2);     // how many metres it steps back
    FIELD(float, speedMoveVeryFast, 20);
    FIELD(float, rangeMoveVeryFast, 5);

    void UpdateState() override;
    void OnInit(Hook) override { isMoveBack = false; }

protected:
    bool IsBusy() const override;  // false during a skill: the enemy goes on as soon as the skill's animation allows it
    float RunSpeed() const override;
    void Wait() override;

private:
    void EndMoveBack() { isMoveBack = false; }
    bool isMoveBack = false;
};
