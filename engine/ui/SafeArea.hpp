// Keeps what is below it clear of notches, round corners and the thumbs' resting places.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(SafeArea, WidgetPart) {
    Rect Inside(Rect area) override;
};
