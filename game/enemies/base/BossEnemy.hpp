// The base of the bosses whom a hero can finish: each has a ParalyzeBoss beside it.
#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

COMPONENT_BASE(BossEnemy, NormalEnemy) {
    AnimationType GetAnimationDie() override;  // who kneels falls from his knees
};
