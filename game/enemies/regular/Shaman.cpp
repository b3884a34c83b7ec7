#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Attacks with a jet of fire, which is the long hit box of its attack animation.
struct COMPONENT(Shaman, BaseEnemy) {};

struct COMPONENT(ShamanMiniBossSkill0, ISkillActive) {};
