// A button of the main menu that opens a screen. It shows its lock until that screen is. Buttons with rules of their own,
// such as those of offers, derive from it.
//     buttonRune use=UI/Menu/MenuButton + UIMenuButton panelType=PanelRune click=rune
#pragma once
#include <any>

#include "engine/ui/Button.hpp"
#include "game/ui/PanelType.hpp"

struct COMPONENT_BASE(UIMenuButton, Component) {
    FIELD(PanelType, panelType, PanelType::none);
    FIELD(std::string, click);  // what analytics call it
    FIELD(bool, logsWhenLocked, true);

    virtual void Refresh();  // when the menu does

    void OnCreate(Hook) override;

protected:
    virtual bool IsShown() { return true; }
    virtual bool IsOffered() { return true; }  // still, when it is clicked
    bool IsUnlocked() const;
    virtual std::any Data() { return {}; }
    virtual void HandleOnClosed() {}  // its screen has closed

private:
    void Open();
};
