#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Its jet of fire is the long hit box of its attack animation.
COMPONENT(Shaman, BaseEnemy) {};

COMPONENT(ShamanMiniBossSkill0, ISkillActive) {};
