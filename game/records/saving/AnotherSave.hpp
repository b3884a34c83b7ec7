// Replaces the running save by another one, and reopens the menu with its progress, settings and timed events.
#pragma once
#include <memory>

class BaseRoamingData;

struct AnotherSave {
    static void Adopt(std::shared_ptr<BaseRoamingData> root);  // a restored save, or another player's
    static void AdoptStored();  // returns to the device's own save: after showing another player's, or after a wipe
};
