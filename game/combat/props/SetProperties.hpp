#pragma once
#include "engine/drawing/ParticleSystem.hpp"

// Shows smoke behind a moving object for a moment, with the particle system on that object.
struct COMPONENT_BASE(SetProperties, Component) {
    FIELD(float, activeTime, 0.5f);
    FIELD(int, rate);  // particles per metre
    PART(ParticleSystem, ps);

    void ShowSmokeVfx();
    void HideSmokeVfx() { Emit(0); }

    void OnStart(Hook) override;

private:
    void Emit(int perMetre);

    Routine activation;
};
