// The shop page for the two monthly cards.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(UIMonthlyPack, Component) {
    CHILD(SceneObject, normal);
    CHILD(SceneObject, super);

    void Refresh();

    void OnEnable(Hook) override { Refresh(); }
};
