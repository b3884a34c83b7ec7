#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Its jet of fire is the long hit box of its attack animation.
struct COMPONENT(Shaman, BaseEnemy) {};

struct COMPONENT(ShamanMiniBossSkill0, ISkillActive) {};
