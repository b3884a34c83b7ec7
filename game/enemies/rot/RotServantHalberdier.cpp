#include "game/enemies/base/NormalEnemy.hpp"

COMPONENT(RotServantHalberdier, NormalEnemy) {
    bool CanCheckBackToIdle() const override { return true; }
};
