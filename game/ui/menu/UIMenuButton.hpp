// A main menu button that opens a screen. It shows a lock until that screen is unlocked. Buttons with rules of their own,
// such as those of offers, derive from it.
//     buttonRune use=UI/Menu/MenuButton + UIMenuButton panelType=PanelRune click=rune
#pragma once
#include <any>

#include "engine/ui/Button.hpp"
#include "game/ui/menu/UIScreenLock.hpp"

struct COMPONENT_BASE(UIMenuButton, UIScreenLock) {
    FIELD(std::string, click);          // the button's name in analytics
    FIELD(bool, logsWhenLocked, true);  // whether analytics also get clicks on the locked button

    virtual void Refresh();  // called whenever the menu refreshes

    void OnCreate(Hook) override;

protected:
    virtual bool IsShown() { return true; }
    virtual bool IsOffered() { return true; }  // whether a click still opens the screen
    virtual std::any Data() { return {}; }     // the data with which the screen opens
    virtual void HandleOnClosed() {}           // called when the screen that the button opened has closed

private:
    void Open();
};
