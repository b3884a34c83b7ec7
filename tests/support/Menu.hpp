#pragma once
#include "engine/app/Harness.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/StartedGame.hpp"

// The game in its main menu, past the loading screen.
class Menu {
public:
    Harness play;
    StartedGame game;

    Menu() {
        play.Run(2);
        PanelLoading::Instance()->LoadScene("MenuScene");
        play.Run(2);
    }
    MenuManager* operator->() const { return MenuManager::Instance().Get(); }
};
