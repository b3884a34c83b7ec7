// The banner for a completed achievement. It also runs while the game is paused.
#pragma once
#include "engine/tween/Tween.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

class IQuest;

struct COMPONENT_BASE(UIAchivementNoti, Component) {
    CHILD(Image, icon);
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);

    void SetData(const IQuest& quest);
    void SetWaiting(bool value);  // true: delays banners, since they could reveal what a summon has drawn

private:
    void Show();
    bool isWaiting = false, isAnnounced = false;
    Tween fade;
};
