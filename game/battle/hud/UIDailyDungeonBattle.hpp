// The bar of the current dungeon's five kill milestones, in the HUD and on the result screen.
#pragma once
#include "engine/ui/Bar.hpp"

struct COMPONENT_BASE(UIDailyDungeonBattle, Component) {
    CHILD(ProgressBar, bar);
    CHILD(SceneObject, marks);

    void SetData(int enemyKilled);
};
