/*
 * Finds active locks below a button, but ignores those that belong to another focusable part in
 * between.
 */
#include "engine/ui/Lock.hpp"

REGISTER(Lock);

bool Lock::IsOn(const WidgetPart& button) {
    for (Lock& lock : button.Object().GetAllInChildren<Lock>(SceneObject::ActiveOnly))
        if (lock.IsActive() && lock.FindAbove([](WidgetPart& part) { return part.TakesFocus(); }) == &button) return true;
    return false;
}
