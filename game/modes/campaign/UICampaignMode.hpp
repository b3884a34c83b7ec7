// The drop-down that chooses the chapter mode: Normal, Hard or Nightmare.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "game/config/modes/ChapterMode.hpp"

struct COMPONENT_BASE(UICampaignMode, Component) {
    CHILD(Button, buttonMode);     // shows the current mode and opens the list
    CHILD(SceneObject, iconRoll);  // the arrow on buttonMode
    CHILD(Backdrop, buttonModes);  // holds the open list; a touch beside the list closes it
    CHILD(SceneObject, modes);     // one button for each mode, in order

    Action<> OnChange;  // raised at each choice, even of the current mode

    // A mode is unlocked by finishing the last chapter in the previous mode.
    static bool IsOpen(ChapterMode mode, bool showNoti = false);
    void Refresh();  // closes the list, shows the current mode, and saves it if it has changed

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { ShowList(false); }

private:
    void ShowList(bool isShown);
    void Choose(ChapterMode mode);
};
