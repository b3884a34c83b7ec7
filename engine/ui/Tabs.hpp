// Buttons of which one is chosen: the direct children, in their order. If a button has a child "Mark", it is shown while the
// button is chosen.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(Tabs, Component) {
    FIELD(int, chosen);
    FIELD(bool, isSetting);  // chooses a setting, not a page: the pad's shoulder buttons leave it alone

    Action<int> OnChange;
    Action<int> OnTap;  // raised even for the tab that was already chosen

    void Choose(int index);  // index -1 chooses none
    Button* Turn(int by);    // presses the next enabled button in that direction; null if there is none
    Refs<Button> All() const;

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { Show(); }

private:
    void Tap(int index);
    void Show();
};
