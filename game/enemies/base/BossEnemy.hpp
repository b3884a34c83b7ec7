// Base class of bosses that the hero can strike with a finisher (HeroSkillSpecial) while they are paralysed. Their template
// also carries a ParalyzeBoss.
#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT_BASE(BossEnemy, NormalEnemy) {
    void OnInit(Hook) override;

private:
    void ReleaseHero();
};
