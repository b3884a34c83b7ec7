#pragma once
#include "game/combat/movement/IMovement.hpp"

// Walking. It waits while the unit plays anything but a walk or a jump.
struct COMPONENT_BASE(UnitMovement, IMovement) {
    void OnUpdate(Hook) override;
    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete = {}) override;

protected:
    void Settle() override;
    virtual float CalculateMove() const;  // speed to the right

private:
    void StandStill();
    bool ComesNearer();
    float nearest = 0;  // how far it still had to go when it last came nearer
    float timeStuck = 0;
    Routine rest;
};
