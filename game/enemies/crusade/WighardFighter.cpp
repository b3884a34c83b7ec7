#include "game/enemies/base/NormalEnemy.hpp"

COMPONENT(WighardFighter, NormalEnemy) {
    bool CanCheckBackToIdle() const override { return true; }
};
