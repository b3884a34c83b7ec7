// A bar that fills up again and again, as experience does: on the way to a smaller share it passes its end first.
#pragma once
#include "engine/ui/Bar.hpp"

struct COMPONENT_BASE(UIProgression, ProgressBar) {
    void SetFillAmount(float share, Action<> complete = {});  // the call runs when it has got there

private:
    void Restart(float share, Action<> complete);
};
