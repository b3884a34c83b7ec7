// An overlay for a unit's stats, shown and hidden by the battle test panel. Nothing fills its labels.
#pragma once
#include "game/core/SceneSingleton.hpp"

struct COMPONENT_BASE(TestStatCanvas, SceneSingleton<TestStatCanvas>) {
    CHILD(SceneObject, content);
    bool canGetStat = false;

    void OnStart(Hook) override {
        content->SetActive(false);
        Invoke(&TestStatCanvas::AllowStats, 1);
    }

private:
    void AllowStats() { canGetStat = true; }
};
