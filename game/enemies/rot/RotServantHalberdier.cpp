/*
 * A `NormalEnemy` that also permits the check back to idle.
 */
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT(RotServantHalberdier, NormalEnemy) {
    bool CanCheckBackToIdle() const override { return true; }
};
