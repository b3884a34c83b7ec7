#pragma once
#include "game/combat/effects/IEffect.hpp"

// A purely visual effect. It stays where it was placed and does not follow its victim.
struct COMPONENT_BASE(BaseEffect, IEffect) {};
