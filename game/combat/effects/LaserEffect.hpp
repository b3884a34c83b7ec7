#pragma once
#include "game/combat/effects/BaseEffect.hpp"

// The sprite of a laser, which extends to the right of its position. SkillActiveLaser scales it to fit the hit volume.
struct COMPONENT_BASE(LaserEffect, BaseEffect) {
    FIELD(Ref<SceneObject>, beam);
    FIELD(Vector2, beamSize, 8, 1);  // size of the beam in metres when unscaled
    FIELD(Ref<SceneObject>, tip);

    void SetSize(Vector2 size);
};
