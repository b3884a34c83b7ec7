#pragma once
#include "engine/core/SceneObject.hpp"

// Flashes, tints and dissolves all skeletons of its object and its children: a unit, a body part or a prop.
struct COMPONENT_BASE(ChangeColorUnit, Component) {
    void ChangeStartEffect();                        // shows the white flash at spawn
    void ChangeAlpha();                              // halves the figure's brightness
    void ShowTakeDamage(Color tint = {1, 1, 1, 1});  // shows a short flash, and a tint that lasts a little longer
    // Tints the figure, and whitens it by `strength` (0 to 1). After `hold` seconds, both fade within `fade` seconds.
    void ShowLight(Color light, float strength, float hold, float fade);
    void ShowHitFlash(float strength);  // shows a flash that stays for a moment, then fades within `strength` seconds
    // These two only bend the drawn figure. `way`: direction of the blow or of the run; -1 left, 1 right, 0 none.
    void ShowRecoil(float way);
    void ShowStop(float way);  // shows how the unit brakes at the end of a run

    // Dissolves the figure, with a burst at the marker, or else at the feet. `size` scales the burst; 1 fits the figure.
    void PlayUnitDisable(float size = 1, Action<> onComplete = {}, const SceneObject* marker = nullptr);
    void PlayMaterial(Action<> onComplete = {});  // dissolves without a burst; restarts a running dissolve
    void SetDistortion(float value);              // 0: whole, 1: dissolved

private:
    template <class F> void ForFigures(F change);
    void EndStop();
    Routine IEDissolve(Action<> onComplete);

    Routine dissolving;
};
