// Replaces the running save by another one, and reopens the menu with its progress, settings and timed events.
#pragma once
#include <memory>

class BaseRoamingData;

struct AnotherSave {
    static void Adopt(std::shared_ptr<BaseRoamingData> root);  // a restored save
    static void View(std::shared_ptr<BaseRoamingData> root);   // another player's: nothing is stored, nor sent to the server
    static void AdoptStored();                                 // the device's own save, after showing another player's
    static void Wipe(bool completeTutorial = false);           // erases the device's own save, and begins a new one
};
