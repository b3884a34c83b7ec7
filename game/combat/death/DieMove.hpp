#pragma once
#include "game/combat/movement/IMovement.hpp"

// Slides a body on that was killed as it ran, while it plays its death.
struct COMPONENT_BASE(DieMove, IMovement) {
    void OnUpdate(Hook) override;
};
