#pragma once
#include "game/combat/effects/BaseEffect.hpp"

// The picture of a laser, reaching to the right of its position. SkillActiveLaser stretches it over its hit volume.
struct COMPONENT_BASE(LaserEffect, BaseEffect) {
    FIELD(Ref<SceneObject>, beam);
    FIELD(Vector2, beamSize, 8, 1);  // metres that the beam covers unscaled
    FIELD(Ref<SceneObject>, tip);

    void SetSize(Vector2 size);
};
