#include "game/combat/skills/SkillActiveLaser.hpp"
#include "game/enemies/fire/FireCaster.hpp"

COMPONENT(ThornSoccerer, FireCaster) {};

COMPONENT(ThornSoccererSkill0, SkillActiveLaser) {};
