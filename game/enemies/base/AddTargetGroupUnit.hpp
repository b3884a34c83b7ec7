// Adds a boss to the camera's target group when its entrance ends, so that it is framed together with the hero.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(AddTargetGroupUnit, Component) {
    FIELD(float, weight, 1.25f);  // weight and radius of the boss in the target group
    FIELD(float, radius, 7);
    FIELD(bool, isRemoveOnDie, true);
    FIELD(bool, OnlyCampaign, true);  // the entrance adds the boss only in the campaign and in the equipment trial

    void AddUnitToTarget();  // for skills in which the boss vanishes and returns
    void RemoveUnitInTarget();

    void OnCreate(Hook) override;

private:
    void HandleOnOnAppearEnd();
    void HandleOnDie();
};
