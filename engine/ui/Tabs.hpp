// Buttons of which one is chosen: those directly below, in their order. Where a button has something named "Mark" below it,
// that is shown while it is chosen.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(Tabs, Component) {
    FIELD(int, chosen);

    Action<int> OnChange;
    Action<int> OnTap;  // also for the tab that was already chosen

    void Choose(int index);  // -1: none
    Button* Turn(int by);    // presses the next one in that direction that can be pressed; null: there is none
    Refs<Button> All() const;

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { Show(); }

private:
    void Tap(int index);
    void Show();
};
