// Clips everything below it to its widget: for a figure that swings a long sword in a small window.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Mask, WidgetPart) {
    bool Clips() const override { return true; }
};
