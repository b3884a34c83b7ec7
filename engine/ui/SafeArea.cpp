/*
 * Narrows the children's area by the theme's margin or the screen's own border, whichever is
 * larger on each side.
 */
#include "engine/ui/SafeArea.hpp"

#include "engine/drawing/Screen.hpp"
#include "engine/ui/Theme.hpp"

REGISTER(SafeArea);

Rect SafeArea::Inside(Rect area) {
    Vector2 screen = Screen::Size();
    Rect free = Screen::SafeArea();
    Edges edges = Theme::Get().safe;
    edges.left = std::max(edges.left, free.x);
    edges.right = std::max(edges.right, screen.x - free.x - free.width);
    // y runs upwards, so free.y is the gap below.
    edges.bottom = std::max(edges.bottom, free.y);
    edges.top = std::max(edges.top, screen.y - free.y - free.height);
    return edges.Inside(area);
}
