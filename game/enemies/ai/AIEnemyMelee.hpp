#pragma once
#include "game/combat/units/IUnitAI.hpp"

struct BaseEnemy;

// The melee AI: rushes the last metres if the enemy has the animation "move_very_fast", and may step back between attacks if
// it has "move_fast_back".
struct COMPONENT_BASE(AIEnemyMelee, IUnitAI) {
    FIELD(float, rateMoveBack, 0.5f);  // chance, from 0 to 1, that it steps back
    FIELD(float, sizeMoveBack, 2);     // how many metres it steps back
    FIELD(float, speedMoveVeryFast, 20);
    FIELD(float, rangeMoveVeryFast, 5);

    void UpdateState() override;
    void OnInit(Hook) override;

protected:
    virtual bool IsBusy() const;  // whether the enemy is busy, and so makes no decision
    bool IsBusyAnimation() const;
    virtual void Wait();  // called when the target is in reach, but the next attack is not ready
    BaseEnemy& Unit() const;

private:
    void HandleOnEndSkill();
    void EndMoveBack() { isMoveBack = false; }
    bool isMoveBack = false;
};
