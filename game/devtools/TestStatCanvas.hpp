// An overlay for a unit's stats, which the battle test panel shows and hides. Nothing fills its labels.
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
