#pragma once
#include <algorithm>

#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

// The cooldown on a button: a round shade that shrinks with the remaining time, and the seconds.
struct COMPONENT_BASE(UICountDow, Component) {
    CHILD(Image, Icon);
    CHILD(Image, Shade);
    CHILD(SceneObject, Hand);
    CHILD(Label, Time);
    CHILD(SceneObject, Charges);  // a dot for each charge
    CHILD(SceneObject, Lock);
    CHILD(Widget, Ready);  // flashes when the button can be used again

    void SetIcon(SpriteRef icon);
    void SetData(float timeRemain, float cooldown, int charges);  // timeRemain: seconds until the next charge
    void Click();                                                 // uses one charge
    void SetLocked(bool value);
    void ShowReduced();  // shows that something has shortened the cooldown
    bool CanUse() const { return !isLocked && IsReady(); }

    void OnUpdate(Hook) override;

private:
    int ReadyCharges() const { return std::max(charges, Clock::now >= timeEnd ? 1 : 0); }
    bool IsReady() const { return ReadyCharges() > 0; }
    void Show();
    void Shine(float from, float to);
    double timeEnd = 0;
    float cooldown = 0;
    int charges = 1, shownCharges = 1, shownSeconds = -1;
    bool isLocked = false;
};
