// Keeps what is below it clear of notches, round corners and the thumbs' resting places.
#pragma once
#include "engine/drawing/Screen.hpp"
#include "engine/ui/Theme.hpp"
#include "engine/ui/WidgetPart.hpp"

COMPONENT_BASE(SafeArea, WidgetPart) {
    Rect Inside(Rect area) override {
        Vector2 screen = Screen::Size();
        Rect free = Screen::SafeArea();
        Edges safe = Theme::Get().safe;
        return Edges{std::max(safe.left, free.x), std::max(safe.top, screen.y - free.y - free.height),
                     std::max(safe.right, screen.x - free.x - free.width), std::max(safe.bottom, free.y)}.Inside(area);
    }
};
