#pragma once
#include "game/combat/effects/IEffect.hpp"

// An effect that is only seen. It is placed once and does not follow its victim.
COMPONENT_BASE(BaseEffect, IEffect) {};
