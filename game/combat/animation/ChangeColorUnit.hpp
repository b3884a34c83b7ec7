#pragma once
#include "engine/core/SceneObject.hpp"

// How all figures of an object change for a moment: a unit, or a prop that comes and goes like one.
COMPONENT_BASE(ChangeColorUnit, Component) {
    void ChangeStartEffect();                        // white: it has just come
    void ShowTakeDamage(Color tint = {1, 1, 1, 1});  // a short flash, and another colour for a little longer
    // Dissolves, with a burst. Whoever may come back is told at its end and calls ShowUnit.
    void PlayUnitDisable(float size = 1, Action<> onComplete = {});
    void ShowUnit();  // as it usually is

private:
    template <class F> void ForFigures(F change);
};
