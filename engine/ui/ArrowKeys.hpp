// Where an arrow key leads from a widget: to the nearest one in its direction. It is sought around this widget first, in its row,
// list or panel, then in ever larger parts of the screen. Parts that stand apart are compared as a whole: a page is beside its
// column of tabs, even if the button on it is further down. The opposite key leads back, and a group of tabs is entered at the
// open one.
#pragma once
#include "engine/ui/WidgetPart.hpp"

class ArrowKeys {
public:
    static WidgetPart* FindNext(WidgetPart& from, Vector2 way);  // null if there is none; may scroll a list
};
