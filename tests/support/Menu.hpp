#pragma once
#include "engine/app/Harness.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/StartedGame.hpp"

// The game in its main menu, past the loading screen.
class Menu {
public:
    Harness play;
    StartedGame game;

    Menu();
    MenuManager* operator->() const { return MenuManager::Instance().Get(); }

    Ref<IBasePanel> Open(PanelType type, const std::any& data = {});  // opens the screen, and waits until it has settled
    void Tap(std::string_view name);          // presses the button with this name, and waits until the screen has settled
    static std::string Place();               // "loading", the top screen, or the name of the scene
    static std::string FindNegativeAmount();  // returns an item whose amount is negative, such as "Gem 0 of -5"
    static std::string FindFalseDot();        // returns a red dot that is wrong or missing
    void Restart();                           // closes the game and opens it again
    void MakeVeteran();  // the player has won three chapters on Normal, and owns coins, gems, equipment, stones and runes
    void GrowHeroes();   // raises all five heroes to the level that three chapters bring, and gives materials and tickets
};
