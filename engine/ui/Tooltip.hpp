// A box that explains another widget and points at it. The next touch or key hides it.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Tooltip, WidgetPart) {
    FIELD(float, gap, 14);  // distance from the target

    void ShowAt(Widget& target);

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

private:
    void HandlePointer(const PointerEvent& event);
    void HandleKey(Key key, bool isDown);
};
