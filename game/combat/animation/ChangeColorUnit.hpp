#pragma once
#include "engine/core/SceneObject.hpp"

// Flashes, tints and dissolves all skeletons below its object: a unit, a body part or a prop.
struct COMPONENT_BASE(ChangeColorUnit, Component) {
    void ChangeStartEffect();                        // the white flash at spawn
    void ChangeAlpha();                              // greyed out
    void ShowTakeDamage(Color tint = {1, 1, 1, 1});  // a short flash, and a tint that lasts a little longer
    // Coloured light on the figure, which so grows no darker. Seconds; the fade is linear.
    void ShowLight(Color light, float strength, float hold, float fade);
    void ShowHitFlash(float strength);  // held for a moment, then fades in `strength` seconds

    // The dissolve with its burst, at the marker or else at the feet. `size` is relative to the figure's height.
    void PlayUnitDisable(float size = 1, Action<> onComplete = {}, const SceneObject* marker = nullptr);
    void PlayMaterial(Action<> onComplete = {});  // the dissolve alone; restarts a running one
    void SetDistortion(float value);              // 0: whole, 1: dissolved
    void ShowUnit();                              // back to its normal look

private:
    template <class F> void ForFigures(F change);
    Routine IEDissolve(Action<> onComplete);

    Routine dissolving;
};
