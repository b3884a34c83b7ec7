#pragma once
#include "engine/drawing/ParticleSystem.hpp"

// A particle trail that plays at a position for a given time.
struct COMPONENT_BASE(UnitTrailSmoke, Component) {
    PART(ParticleSystem, particle);

    void Show(Vector2 position, float time, float delayTime = 0);
    void SetActiveParticle(bool isActive);
};
