#pragma once
#include "game/combat/effects/IEffect.hpp"

// A purely visual effect. It is placed once and does not follow its victim.
struct COMPONENT_BASE(BaseEffect, IEffect) {};
