// A bar with the five kill milestones of the current daily dungeon, for the HUD and the result screen.
#pragma once
#include "engine/ui/Bar.hpp"

struct COMPONENT_BASE(UIDailyDungeonBattle, Component) {
    CHILD(ProgressBar, bar);
    CHILD(SceneObject, marks);

    void SetData(int enemyKilled);
};
