/*
 * Both types take their whole behaviour from their base classes.
 */
#include "game/combat/skills/SkillActiveLaser.hpp"
#include "game/enemies/fire/FireCaster.hpp"

struct COMPONENT(ThornSoccerer, FireCaster) {};

struct COMPONENT(ThornSoccererSkill0, SkillActiveLaser) {};
