// Finds a point at which a finger can touch a part of the interface, and whether something covers it there.
#pragma once
#include "engine/ui/Interface.hpp"

struct Finger {
    static Vector2 PlaceOf(WidgetPart& part) { return part.Object().World() * part.widget->Area().Center(); }
    static bool Reaches(WidgetPart& part) { return Interface::Find(PlaceOf(part)) == &part; }
};
