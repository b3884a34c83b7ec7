#pragma once
#include "game/combat/movement/IMovement.hpp"
#include "game/combat/movement/MoveProgress.hpp"

// Walking. It pauses while the unit plays any animation other than a walk or a jump.
struct COMPONENT_BASE(UnitMovement, IMovement) {
    void OnUpdate(Hook) override;
    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete = {}) override;

protected:
    void Settle() override;
    virtual float CalculateMove() const;  // horizontal speed; positive to the right

private:
    void StandStill();
    MoveProgress progress;
    Routine rest;
};
