// Replaces the running save by another one, and reopens the menu with its progress, settings and timed events.
#pragma once
#include <memory>

class BaseRoamingData;

struct AnotherSave {
    static void Adopt(std::shared_ptr<BaseRoamingData> root);  // continues the game with `root`, and stores it
    static void View(std::shared_ptr<BaseRoamingData> root);   // shows another player's save, which is neither stored nor sent
    static void AdoptStored();                                 // returns to the device's own save from another player's
    static void Wipe(bool completeTutorial = false);           // erases the device's own save, and begins a new one
};
