#include "game/combat/movement/UnitMovement.hpp"

// Walks more slowly towards a target that lies above or below.
struct COMPONENT(HeroMovement, UnitMovement) {
    float CalculateMove() const override { return (targetPosition - Position()).Normalized().x * moveSpeed; }
};
