#pragma once
#include "engine/drawing/ParticleSystem.hpp"

// Makes the particle system on its object emit by distance for a moment: smoke behind something that moves.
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
