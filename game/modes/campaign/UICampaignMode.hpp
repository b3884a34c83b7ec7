#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/modes/ChapterMode.hpp"

// Chooses how hard the chapter is.
COMPONENT_BASE(UICampaignMode, Component) {
    CHILD(SceneObject, goLock);
    CHILD(SceneObject, goNew);  // it is open, and nothing has been won in it
    FIELD(ChapterMode, mode);

    // Each mode opens when the last chapter is finished in the one before it.
    static bool IsOpen(ChapterMode mode, bool showNoti = false);
    void Refresh();
};
