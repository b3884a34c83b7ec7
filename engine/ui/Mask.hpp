// Shows nothing of what is below it outside its widget: a figure that swings a long sword in a small window.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Mask, WidgetPart) {
    bool Clips() const override { return true; }
};
