// Keeps a boss in the camera's sight beside the hero, from the end of his entrance to his death.
#pragma once
#include "engine/core/SceneObject.hpp"

COMPONENT_BASE(AddTargetGroupUnit, Component) {
    FIELD(float, weight, 1.25f);
    FIELD(float, radius, 7);
    FIELD(bool, OnlyCampaign, true);

    void AddUnitToTarget();  // skills call both when he vanishes and comes back
    void RemoveUnitInTarget();

    void OnCreate(Hook) override;

private:
    void HandleOnOnAppearEnd();
};
