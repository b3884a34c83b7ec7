// Clips everything below it to its widget, such as a figure whose sword would reach out of a small window.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Mask, WidgetPart) {
    bool Clips() const override { return true; }
};
