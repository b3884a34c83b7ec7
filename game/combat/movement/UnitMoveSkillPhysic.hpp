#pragma once
#include "game/combat/movement/IMovement.hpp"

// Flies straight to a point by its speed, so that it pushes others. A knock ends it.
COMPONENT_BASE(UnitMoveSkillPhysic, IMovement) {
    void OnUpdate(Hook) override;

protected:
    void Settle() override;
};
