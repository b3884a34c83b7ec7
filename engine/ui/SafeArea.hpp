// Keeps its children away from notches, rounded corners and the places where thumbs rest.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(SafeArea, WidgetPart) {
    Rect Inside(Rect area) override;
};
