// A bar that can fill up several times, such as experience: to reach a smaller share, it first runs to its end.
#pragma once
#include "engine/ui/Bar.hpp"

struct COMPONENT_BASE(UIProgression, ProgressBar) {
    void SetFillAmount(float share, Action<> complete = {});  // complete runs when the bar has reached the share

private:
    void Restart(float share, Action<> complete);
};
