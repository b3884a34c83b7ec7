#include "game/combat/movement/UnitMovement.hpp"

// Walking for heroes: slower towards a target that is higher or lower.
struct COMPONENT(HeroMovement, UnitMovement) {
    float CalculateMove() const override { return (targetPosition - Position()).Normalized().x * moveSpeed; }
};
