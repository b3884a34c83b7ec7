// The drop-down that chooses the chapter mode: Normal, Hard or Nightmare.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "game/config/modes/ChapterMode.hpp"

struct COMPONENT_BASE(UICampaignMode, Component) {
    CHILD(Button, buttonMode);     // shows the current mode and opens the list
    CHILD(SceneObject, iconRoll);  // its arrow
    CHILD(Backdrop, buttonModes);  // holds the open list; a touch beside the list closes it
    CHILD(SceneObject, modes);     // one button for each mode, in order

    Action<> OnChange;  // a mode was chosen, perhaps the same one

    // Each mode opens when the last chapter is finished in the one before it.
    static bool IsOpen(ChapterMode mode, bool showNoti = false);
    void Refresh();  // closes the list, shows the current mode and saves it with the campaign record

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { ShowList(false); }

private:
    void ShowList(bool isShown);
    void Choose(ChapterMode mode);
};
