// A button of the main menu that opens a screen. It is hidden as long as that screen does not exist. Buttons with rules of
// their own, such as those of offers, derive from it.
//     buttonQuest panelType=PanelQuest click=quest ...
#pragma once
#include "engine/ui/Button.hpp"
#include "game/ui/PanelType.hpp"

COMPONENT_BASE(UIMenuButton, Component) {
    FIELD(PanelType, panelType, PanelType::none);
    FIELD(std::string, click);     // what analytics call it
    FIELD(bool, needsConnection);  // to the game server

    virtual void Refresh();  // when the menu does

    void OnCreate(Hook) override;

protected:
    virtual bool IsShown();
    virtual bool CanOpen() { return true; }  // tells the player why not
    virtual std::any Data() { return {}; }
    virtual Action<> OnClosed() { return {}; }

private:
    void Open();
};
