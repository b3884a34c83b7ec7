// A bar that can fill up several times, such as that of experience. If the new share is smaller than the old one, the bar first
// runs to its end, and then starts again from 0.
#pragma once
#include "engine/ui/Bar.hpp"

struct COMPONENT_BASE(UIProgression, ProgressBar) {
    void SetFillAmount(float share, Action<> complete = {});  // complete runs when the bar has reached the share

private:
    void Restart(float share, Action<> complete);
};
