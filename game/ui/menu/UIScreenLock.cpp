/*
 * Switches goLock on while ScreenEntry reports the panel as locked; a button without that child is
 * left alone.
 */
#include "game/ui/menu/UIScreenLock.hpp"

#include "engine/core/SceneObject.hpp"
#include "game/ui/ScreenEntry.hpp"

REGISTER(UIScreenLock);

bool UIScreenLock::IsUnlocked() const { return ScreenEntry::Of(panelType).IsUnlocked(false); }
void UIScreenLock::RefreshLock() {
    if (SceneObject* lock = Object().Find("goLock")) lock->SetActive(!IsUnlocked());
}
