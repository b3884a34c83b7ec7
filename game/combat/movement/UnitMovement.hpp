#pragma once
#include "game/combat/movement/IMovement.hpp"

// Walking. It waits while the unit plays anything but a walk or a jump.
struct COMPONENT_BASE(UnitMovement, IMovement) {
    void OnUpdate(Hook) override;

protected:
    void Settle() override;
    virtual float CalculateMove() const;  // speed to the right
};
