// Marks the button around it as locked while it is visible: a press only tells why, so keys prefer what is open.
//     goLock + Image sprite=Atlas/Sign/Lock + Lock
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Lock, WidgetPart) {
    static bool IsOn(const WidgetPart& button);
};
