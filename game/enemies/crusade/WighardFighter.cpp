/*
 * A normal enemy whose one change is to permit the back-to-idle check.
 */
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT(WighardFighter, NormalEnemy) {
    bool CanCheckBackToIdle() const override { return true; }
};
