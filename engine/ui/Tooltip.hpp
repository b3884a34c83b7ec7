// A box that explains something else on the screen. It points at it, and the next touch hides it.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Tooltip, WidgetPart) {
    FIELD(float, gap, 14);  // from what it points at

    void ShowAt(Widget& target);

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

private:
    void HandlePointer(const PointerEvent& event);
};
