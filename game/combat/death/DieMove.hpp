#pragma once
#include "game/combat/movement/IMovement.hpp"

// Lets a unit that was killed while running slide on during its death animation.
struct COMPONENT_BASE(DieMove, IMovement) {
    void OnUpdate(Hook) override;
};
