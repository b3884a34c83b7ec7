// The banner of a completed achievement. It fades in real time, also over a paused game.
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
    void SetWaiting(bool value);  // while its words would give away what is still face down

private:
    void Show();
    bool isWaiting = false, isAnnounced = false;
    Tween fade;
};
